import { checkIfBoostedProjection } from "../../sports/fantasy/projectionTypes";
import type { BetSlipPick, EntryValidationResult } from "./picks";

type Rows<Name extends "dynamicMultipliers" | "boostedMultipliers"> = NonNullable<EntryValidationResult[Name]>[number];
/** What Dynamic play pays for so many right picks. */
export type DynamicMultiplier = Omit<Rows<"dynamicMultipliers">, "__typename">;
/** What a lineup with boosted picks pays when all are right. */
export type BoostedMultiplier = Omit<Rows<"boostedMultipliers">, "__typename">;

export const countBoostedPicks = (picks: readonly BetSlipPick[]) =>
  picks.filter(({ projection }) => checkIfBoostedProjection(projection.type)).length;

/** What Dynamic play pays for this very lineup, by the service's last word. */
export function getDynamicPayout(picks: readonly BetSlipPick[], validation: EntryValidationResult | undefined) {
  const isForThisMany = ({ numberOfPicks }: { numberOfPicks: number }) => numberOfPicks === picks.length;
  return {
    multipliers: validation?.dynamicMultipliers?.filter(isForThisMany) ?? [],
    boostedMultiplier: validation?.boostedMultipliers?.find(
      (row) => isForThisMany(row) && row.numberOfBoostedPicks === countBoostedPicks(picks),
    ),
  };
}

type Boosted = Pick<BoostedMultiplier, "multiplier" | "toWin"> | undefined;

/** The range of right picks that win, and the most that can be won. */
export function getWinningPicksAndToWin(rows: readonly DynamicMultiplier[], boosted?: Boosted) {
  if (!rows.length) return { winningPicksRange: "", highestToWin: 0, highestMultiplier: 0 };
  const winning = rows.map(({ winningPicks }) => winningPicks);
  return {
    winningPicksRange: `${Math.min(...winning)}-${Math.max(...winning)}`,
    highestToWin: boosted?.toWin ?? Math.max(...rows.map(({ toWin }) => toWin ?? 0)),
    highestMultiplier: boosted?.multiplier ?? Math.max(...rows.map(({ multiplier }) => multiplier)),
  };
}

/** Boosts count only when every pick is right, which is the top row. */
const getBoostedMultiplierDetails = (isTopRow: boolean, { toWin }: DynamicMultiplier, boosted?: Boosted) =>
  isTopRow
    ? { boostedMultiplier: boosted?.multiplier, toWin: boosted?.toWin ?? toWin }
    : { boostedMultiplier: undefined, toWin };

/** How many of three dollar signs a row of the payout table fills. */
const calculateDollarPlaceholderFilling = (winningPicks: number, highestWinningPicks: number) =>
  3 - (highestWinningPicks - winningPicks);

/** What Dynamic play pays, from all picks right downwards, as the service has worked it out. */
export function getDynamicPayouts(multipliers: readonly DynamicMultiplier[], boosted?: Boosted) {
  const rows = [...multipliers].sort((one, other) => other.winningPicks - one.winningPicks);
  return rows.map((row, place) => {
    const { boostedMultiplier, toWin } = getBoostedMultiplierDetails(place === 0, row, boosted);
    return {
      description: `${row.winningPicks} correct`,
      multiplier: row.multiplier,
      boostedMultiplier,
      winning: toWin ?? 0,
      placeholderFilling: calculateDollarPlaceholderFilling(row.winningPicks, rows[0].winningPicks),
    };
  });
}
