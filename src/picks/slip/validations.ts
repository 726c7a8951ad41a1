import type { GameMode } from "../../foundation/graphql/enumerations";
import { logger } from "../../foundation/logging/logger";
import type { EntryRule } from "../entryRules/entryRules";
import type { EntryValidationResultFragment } from "../graphql/documents";
import { EntryErrorCodes } from "./entryErrors";
import type { AmountValidation, EntryValidationResult, ValidationData } from "./picks";

const notValidated: AmountValidation = { validEntry: false, maxAllowedEntryAmount: 0 };

export const noValidations: ValidationData = {
  DYNAMIC: { amountValidation: notValidated },
  PERFECT: { amountValidation: notValidated },
};

/** Groups the results by the game mode of their rule. */
export function mapValidationDataToGameModes(
  validations: readonly EntryValidationResult[],
  entryRules: readonly Pick<EntryRule, "id" | "gameMode">[],
  amountValidations: Partial<Record<GameMode, AmountValidation>>,
): ValidationData {
  const data = { ...noValidations };
  for (const betValidation of validations) {
    // Both ids can be missing, which isn't a match.
    const gameMode = entryRules.find(({ id }) => id && id === betValidation.entryRulesId)?.gameMode;
    if (gameMode) data[gameMode] = { betValidation, amountValidation: amountValidations[gameMode] ?? notValidated };
    else logger.error("[BetValidation] No entry rule for:", betValidation);
  }
  // `DEFAULT` is only written so that the slips on devices keep their format.
  return { ...data, DEFAULT: data.PERFECT };
}

type ValidationError = Omit<NonNullable<EntryValidationResultFragment["errors"]>[number], "__typename">;
type ValidationWithErrors = { errors: readonly ValidationError[] | null };

const isRestriction = ({ type }: ValidationError) => type === "RESTRICTION";
const countPairs = ({ restrictedPlayerIdPairs }: ValidationError) => restrictedPlayerIdPairs?.length ?? 0;
const invalidPicksCodes: (number | null)[] = [EntryErrorCodes.INVALID_PROJECTION, EntryErrorCodes.INVALID_EVENT_STATUS];

/** Returns the error for a line or event that is outdated in the slip. */
export const getInvalidPicksError = (validation: ValidationWithErrors | undefined) =>
  validation?.errors?.find(({ code }) => invalidPicksCodes.includes(code));

export const containsRestrictionErrors = ({ errors }: ValidationWithErrors) => !!errors?.some(isRestriction);
export const containsSingleRestrictionError = (error: ValidationError) => countPairs(error) === 1;
export const containsMultipleRestrictionErrors = (error: ValidationError) => countPairs(error) > 1;

export const getRestrictedCombinationErrorMsg = (errors: readonly ValidationError[]) =>
  errors
    .filter(isRestriction)
    .map(({ message }) => message)
    .join("\n");

export const getExceedsMaxEdgeCombosErrorMsg = ({ errors }: ValidationWithErrors) =>
  errors?.find(({ key }) => key === "MAX_EDGE_COMBOS_NUMBER_SURPASSED")?.message ?? undefined;
