import type { GameMode } from "../../foundation/graphql/enumerations";
import { checkIfBoostedProjection } from "../../sports/fantasy/projectionTypes";
import type { BetSlipPick, EntryValidationResult, ValidationData } from "./picks";
import { getStake, isValidationCurrent, type SlipWithValidation } from "./validationState";

type Row<Name extends "dynamicMultipliers" | "boostedMultipliers"> = NonNullable<EntryValidationResult[Name]>[number];

/** Dynamic play's payout for one number of correct picks. */
export type DynamicMultiplier = Omit<Row<"dynamicMultipliers">, "__typename">;
/** The payout of a lineup with boosted picks when all picks are correct. */
export type BoostedMultiplier = Omit<Row<"boostedMultipliers">, "__typename">;

export const countBoostedPicks = (picks: readonly BetSlipPick[]) =>
  picks.filter(({ projection }) => checkIfBoostedProjection(projection.type)).length;

/**
 * Returns Dynamic play's payouts for this number of picks. With Kivo Bucks, the lowest multiplier can be 0: such a row wins nothing, so it
 * is left out. The one for all picks correct always stays, because boosts can raise it.
 */
export const findPayouts = (rows: readonly DynamicMultiplier[] | null | undefined, count: number) =>
  (rows ?? []).filter(
    ({ numberOfPicks, winningPicks, multiplier, toWin }) =>
      numberOfPicks === count && (winningPicks === count || multiplier !== 0 || toWin !== 0),
  );

/** Returns the validation's multipliers of Dynamic play that apply to this number of picks and boosts. */
export const findDynamicMultipliers = (
  picks: readonly BetSlipPick[],
  validation: EntryValidationResult | undefined,
) => ({
  multipliers: findPayouts(validation?.dynamicMultipliers, picks.length),
  boostedMultiplier: validation?.boostedMultipliers?.find(
    ({ numberOfPicks, numberOfBoostedPicks }) =>
      numberOfPicks === picks.length && numberOfBoostedPicks === countBoostedPicks(picks),
  ),
});

type BoostedPayout = Pick<BoostedMultiplier, "multiplier" | "toWin">;

/** Returns the range of correct picks that win, "4-6", and the highest winnings. */
export function getWinningPicksAndToWin(rows: readonly DynamicMultiplier[], boosted?: BoostedPayout) {
  if (!rows.length) return { winningPicksRange: "", highestToWin: 0, highestMultiplier: 0 };
  const winning = rows.map(({ winningPicks }) => winningPicks);
  return {
    winningPicksRange: `${Math.min(...winning)}-${Math.max(...winning)}`,
    highestToWin: boosted?.toWin ?? Math.max(...rows.map(({ toWin }) => toWin ?? 0)),
    highestMultiplier: boosted?.multiplier ?? Math.max(...rows.map(({ multiplier }) => multiplier)),
  };
}

// Boosts count only when every pick is correct, which is the top row.
const getBoostedMultiplierDetails = (isTopRow: boolean, { toWin }: DynamicMultiplier, boosted?: BoostedPayout) =>
  isTopRow
    ? { boostedMultiplier: boosted?.multiplier, toWin: boosted?.toWin ?? toWin }
    : { boostedMultiplier: undefined, toWin };

/**
 * Returns how many of the four dollar signs a row of the payout table fills while its winnings are unknown: three when all picks
 * are correct, and one less for each wrong pick, but at least one.
 */
const calculateDollarPlaceholderFilling = (winningPicks: number, highestWinningPicks: number) =>
  Math.max(1, 3 - (highestWinningPicks - winningPicks));

/** Returns the rows of Dynamic play's payout table. The first is for all picks correct. */
export function createDynamicPayoutRows(multipliers: readonly DynamicMultiplier[], boosted?: BoostedPayout) {
  const rows = [...multipliers].sort((one, other) => other.winningPicks - one.winningPicks);
  return rows.map((row, index) => {
    const { boostedMultiplier, toWin } = getBoostedMultiplierDetails(index === 0, row, boosted);
    return {
      description: `${row.winningPicks} correct`,
      multiplier: row.multiplier,
      boostedMultiplier,
      winning: toWin ?? 0,
      placeholderFilling: calculateDollarPlaceholderFilling(row.winningPicks, rows[0].winningPicks),
    };
  });
}

type Slip = SlipWithValidation & { validationData: ValidationData };

/**
 * Returns the latest validation for a game mode, without outdated figures: no multipliers from another lineup or currency, and
 * no winnings from another amount.
 */
export function getValidationWithoutOutdatedFigures(
  slip: Slip,
  gameMode: GameMode,
  stake = getStake(slip),
): EntryValidationResult | undefined {
  const validation = slip.validationData[gameMode].betValidation;
  if (!validation || isValidationCurrent(slip, stake)) return validation;
  // Multipliers don't depend on the amount.
  const areMultipliersCurrent = isValidationCurrent(slip, { currency: stake.currency });
  const withoutOutdatedFigures = <Row extends { multiplier: number; toWin: number | null }>(row: Row): Row => ({
    ...row,
    multiplier: areMultipliersCurrent ? row.multiplier : 0,
    toWin: areMultipliersCurrent && row.multiplier === 0 ? row.toWin : null, // nothing, for any amount
  });
  return {
    ...validation,
    toWin: null,
    dynamicMultipliers: validation.dynamicMultipliers?.map(withoutOutdatedFigures) ?? null,
    boostedMultipliers: validation.boostedMultipliers?.map(withoutOutdatedFigures) ?? null,
    ...(!areMultipliersCurrent && {
      perfectRegularMultiplier: null,
      perfectBoostedMultiplier: null,
      p2pGuaranteedPrize: null,
    }),
  };
}

/**
 * Returns the payout when every pick is correct. `toWin` is undefined until the service has validated this stake, and if its response
 * lacks the winnings.
 */
export function getWinnings(slip: Slip, gameMode: GameMode, stake = getStake(slip)) {
  const { betslip } = slip;
  const validation = getValidationWithoutOutdatedFigures(slip, gameMode, stake);
  const isStakeValidated = !!validation && isValidationCurrent(slip, stake);
  if (gameMode === "DYNAMIC") {
    const { multipliers, boostedMultiplier } = findDynamicMultipliers(betslip, validation);
    const { highestToWin, highestMultiplier } = getWinningPicksAndToWin(multipliers, boostedMultiplier);
    return { multiplier: highestMultiplier, toWin: (isStakeValidated && highestToWin) || undefined };
  }
  return {
    multiplier: countBoostedPicks(betslip)
      ? validation?.perfectBoostedMultiplier
      : validation?.perfectRegularMultiplier,
    toWin: (isStakeValidated && validation.toWin) || undefined,
  };
}
