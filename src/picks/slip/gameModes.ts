import { PICK_TYPE_LABEL } from "../../foundation/config/appConstants";
import { formatNumber } from "../../foundation/formatting/formatting";
import { type GameMode, type GameType, type Outcome, ProjectionType } from "../../foundation/graphql/enumerations";
import { FirebaseRemoteSettings, getRemoteConfigByKey } from "../../foundation/remoteConfig/remoteConfig";
import { type Lookup, t } from "../../foundation/texts/texts";
import type { EntryRule } from "../entryRules/entryRules";
import type { Projection } from "../events/events";
import type { BetSlipPick, EntryValidationResult } from "./picks";
import { getLineValue } from "./projectionChanges";

export const getMaxPicksForPerfectPlay = () =>
  getRemoteConfigByKey(FirebaseRemoteSettings.MAX_PICKS_FOR_PERFECT_PLAY).asNumber();

/** The operators can limit the number of picks in Perfect play. The limit doesn't apply to peer-to-peer play. */
function shouldHidePerfectPlay(numberOfPicks: number, perfectRule: Pick<EntryRule, "gameType"> | undefined) {
  const max = getMaxPicksForPerfectPlay();
  return max > 0 && numberOfPicks > max && perfectRule?.gameType !== "P2P";
}

/** Returns the rules of the offered game modes, in the order of their cards: a disabled Dynamic play comes last. */
export function sortEntryRules(entryRules: readonly EntryRule[], isDynamicDisabled: boolean, numberOfPicks: number) {
  const dynamicRule = entryRules.find(({ gameMode }) => gameMode === "DYNAMIC");
  const perfectRule = entryRules.find(({ gameMode }) => gameMode === "PERFECT");
  const offeredPerfectRule = shouldHidePerfectPlay(numberOfPicks, perfectRule) ? undefined : perfectRule;
  const rules = isDynamicDisabled ? [offeredPerfectRule, dynamicRule] : [dynamicRule, offeredPerfectRule];
  return rules.filter((rule) => rule !== undefined);
}

const typeLabels: Partial<Record<ProjectionType, string>> = {
  BOOSTED: "boosted",
  MINI_BOOSTED: "mini boosted",
  SUPER_BOOSTED: "super boosted",
  SPECIAL: "special",
  FREE_PICK: "free",
  EDGE_1: "mini edge",
  EDGE_2: "edge",
  ANCHOR: "anchor",
};

export const getPickTypeLabel = (type: ProjectionType) => typeLabels[type] ?? type;

type GameModeStatus = { error?: string; disabled: boolean };
type PickOfType = { projection: Pick<Projection, "type"> };

/** Returns the error about a type that has too many picks. If there are several, the last one in the order of the enumeration. */
function getTypeError(picks: readonly PickOfType[], { maxNumberOfPicksForType }: EntryValidationResult) {
  const errors = Object.values(ProjectionType).map((type) => {
    const count = picks.filter(({ projection }) => projection.type === type).length;
    const max = maxNumberOfPicksForType?.find((limit) => limit.type === type)?.maxPicks;
    if (type === "REGULAR" || max === undefined || count <= max) return undefined;
    const label = getPickTypeLabel(type);
    return max === 0 ? `Not available with ${label} picks` : `Max ${max} ${label} picks allowed`;
  });
  return errors.filter((error) => error !== undefined).pop();
}

/** Returns why a game mode rejects this lineup. With an error but not disabled, it can be selected but not placed. */
export function getGameModeError(
  picks: readonly PickOfType[],
  entryRules: readonly EntryRule[],
  validation: EntryValidationResult | undefined,
): GameModeStatus {
  const unavailable = "Not available at this time";
  const rule = validation && entryRules.find(({ id }) => id === validation.entryRulesId);
  if (!rule) return { error: unavailable, disabled: true };
  // A hidden game mode needs no message.
  if (rule.gameMode === "PERFECT" && shouldHidePerfectPlay(picks.length, rule)) return { error: "", disabled: true };

  // The amount is validated where it is entered.
  const errors = (validation.errors ?? []).filter(({ key }) => key !== "INVALID_AMOUNT");
  if (!errors.length) return { disabled: false };
  const max = validation.maxNumberOfPicks ?? rule.maxNumberOfPicks;
  const min = validation.minNumberOfPicks ?? rule.minNumberOfPicks;
  if (picks.length > max) return { error: `Max ${max} picks allowed`, disabled: true };
  if (picks.length < min) return { error: `Minimum ${min} picks needed`, disabled: true };
  const typeError = getTypeError(picks, validation);
  if (typeError) return { error: typeError, disabled: true };
  return { error: errors[0].message ?? unavailable, disabled: false };
}

const getErrorForGameMode = (gameMode: GameMode, perfectError?: string, dynamicError?: string) =>
  ({ PERFECT: perfectError, DYNAMIC: dynamicError })[gameMode];

export function getGameModeDetails(gameMode: GameMode, entryRules: readonly EntryRule[]) {
  const rule = entryRules.find((one) => one.gameMode === gameMode);
  const name = rule?.name || t(gameMode === "DYNAMIC" ? "common:dynamic_play" : "common:perfect_play");
  return { name, description: rule?.description ?? "" };
}

type SubtitleDetails = {
  gameMode: GameMode;
  p2pGameType: boolean;
  perfectModeError?: string;
  dynamicModeError?: string;
  betslip: readonly BetSlipPick[];
  /** The lowest and highest number of correct picks that win in Dynamic play. */
  lowRange: string;
  highRange: string;
  t: Lookup<"p2p">;
};

/** Describes how to win in a game mode, or why it isn't available. */
export function getGameModeSubtitle(details: SubtitleDetails) {
  const { gameMode, betslip, lowRange, highRange, t } = details;
  const error = getErrorForGameMode(gameMode, details.perfectModeError, details.dynamicModeError);
  if (error !== undefined) return error;
  if (gameMode === "DYNAMIC") return highRange && t("at_least_ranges", { lowRange, highRange });
  return t(details.p2pGameType ? "get_first_place" : "all_to_win", { betslipLength: betslip.length });
}

export function getBetslipTitle(
  isDynamicDisabled: boolean,
  isPerfectDisabled: boolean,
  gameTypes: readonly GameType[],
) {
  if (isDynamicDisabled && isPerfectDisabled) return "";
  if (gameTypes.includes("P2P")) return "One available";
  if (isDynamicDisabled) return "Only perfect play is available";
  return isPerfectDisabled ? "Only dynamic play is available" : "Choose one";
}

type PickedLine = Pick<Projection, "type" | "value" | "nonRegularValue" | "label">;

/** Returns "↑ 25.5 Points". */
export const getPickInfo = (outcome: Outcome, projection: PickedLine) =>
  `${PICK_TYPE_LABEL[outcome]} ${formatNumber(getLineValue(projection))} ${projection.label}`;
