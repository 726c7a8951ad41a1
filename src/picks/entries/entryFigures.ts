import { toLocaleCurrency } from "../../foundation/money/toLocaleCurrency";
import { checkIfBoostedProjection } from "../../sports/fantasy/projectionTypes";
import type { EntryListDetailsFragment } from "../graphql/documents";

/** An entry as lists have it. Its details say the same and more. */
export type ListedEntry = EntryListDetailsFragment;
export type ListedPick = NonNullable<ListedEntry["picks"]>[number];
type FiguredPick = Pick<ListedPick, "result" | "voidType"> & { projection: Pick<ListedPick["projection"], "type"> };

/** What an entry's figures follow from, as the lists and the details of entries have it. */
export type FiguredEntry = Pick<
  ListedEntry,
  | "amount"
  | "toWin"
  | "status"
  | "result"
  | "gameMode"
  | "gameType"
  | "multiplier"
  | "initialMultiplier"
  | "winningDynamicMultiplier"
  | "dynamicMultipliers"
  | "boostedMultipliers"
> & { picks: readonly FiguredPick[] | null };

/** Nothing while the entry is being loaded. */
type MaybeEntry = FiguredEntry | null | undefined;

const isVoided = ({ result }: Pick<FiguredPick, "result">) => result === "VOID";
const isBoosted = ({ projection }: FiguredPick) => checkIfBoostedProjection(projection.type);

/** How many picks there are, and how many of them no longer count. */
export const getEntryPayout = (
  entry: { picks?: readonly Pick<FiguredPick, "result">[] | null } | null | undefined,
) => ({
  voidedCount: entry?.picks?.filter(isVoided).length,
  availableCount: entry?.picks?.length,
});

/** What Dynamic play pays: as it was placed, from the lowest multiplier on, and without the picks that were voided. */
function getDynamicMultipliers(entry: MaybeEntry) {
  const { voidedCount = 0, availableCount = 0 } = getEntryPayout(entry);
  const tiersFor = (count: number) =>
    (entry?.dynamicMultipliers ?? []).filter(({ numberOfPicks }) => numberOfPicks === count);
  return {
    initialMultipliers: tiersFor(availableCount).sort((one, other) => one.multiplier - other.multiplier),
    currentMultipliers: tiersFor(availableCount - voidedCount),
  };
}

/** What Dynamic play pays for each number of right picks, as the entry stands, or else as it was placed. */
export function getPayoutTable(entry: MaybeEntry) {
  const { initialMultipliers, currentMultipliers } = getDynamicMultipliers(entry);
  return currentMultipliers.length ? currentMultipliers : initialMultipliers;
}

/** What a lineup with boosted picks pays when all are right: as it was placed, and without the voided picks. */
export function getBoostedDetails(entry: MaybeEntry) {
  const picks = entry?.picks ?? [];
  const tierFor = (counted: readonly FiguredPick[]) =>
    entry?.boostedMultipliers?.find(
      ({ numberOfPicks, numberOfBoostedPicks }) =>
        numberOfPicks === counted.length && numberOfBoostedPicks === counted.filter(isBoosted).length,
    );
  return {
    initialBoostedMultiplier: tierFor(picks),
    nonVoidedBoostedMultiplier: tierFor(picks.filter((pick) => !isVoided(pick))),
  };
}

type Tier = { multiplier: number };

/** "3x-10x". */
const getMultipliersRange = (tiers: readonly Tier[], boosted?: Tier) =>
  `${tiers[0]?.multiplier}x-${(boosted ?? tiers.at(-1))?.multiplier}x`;

/** The multiplier as it was placed, or as voided picks have left it: "6x", or "2x-10x" in Dynamic play. */
export function getMultiplier(entry: MaybeEntry, type: "initial" | "adjusted") {
  const { initialMultipliers, currentMultipliers } = getDynamicMultipliers(entry);
  const { initialBoostedMultiplier, nonVoidedBoostedMultiplier } = getBoostedDetails(entry);
  const { gameMode, result, winningDynamicMultiplier: winning } = entry ?? {};
  const isAdjusted = type === "adjusted";

  const plain = `${(isAdjusted ? entry?.multiplier : entry?.initialMultiplier) ?? 0}x`;
  const placed = initialMultipliers.length && getMultipliersRange(initialMultipliers, initialBoostedMultiplier);
  if (gameMode !== "DYNAMIC") return (!isAdjusted && placed) || plain;

  const won = result === "WIN" && winning && `${winning.multiplier}x`;
  if (!getEntryPayout(entry).voidedCount) return won || placed || plain;
  if (!isAdjusted) return placed || won || plain;
  const left = currentMultipliers.length && getMultipliersRange(currentMultipliers, nonVoidedBoostedMultiplier);
  return won || left || plain;
}

/** The most that the entry can still win, or what it has won. */
export function getToWin(entry: MaybeEntry) {
  const { currentMultipliers } = getDynamicMultipliers(entry);
  if (entry?.gameMode !== "DYNAMIC" || !currentMultipliers.length) return entry?.toWin;
  if (entry.result === "WIN") return entry.winningDynamicMultiplier?.toWin;
  if (entry.result === "LOSS") return 0;
  return (getBoostedDetails(entry).nonVoidedBoostedMultiplier ?? currentMultipliers.at(-1))?.toWin;
}

const defaultNegativeToZero = (amount: number | null | undefined) => Math.max(0, amount ?? 0);

/** The amount beside `getEntryStatus`: "$60", or "--" for an entry that has lost. */
export function getAmount(entry: MaybeEntry) {
  if (entry?.result === "VOID") return toLocaleCurrency(defaultNegativeToZero(entry.amount));
  if (entry?.result === "LOSS" && entry.status !== "PENDING") return "--";
  return toLocaleCurrency(defaultNegativeToZero(getToWin(entry)));
}

/** Which multipliers an entry shows, and why they may have changed. */
export function getEntryDetails(
  entry: MaybeEntry,
  { voidedCount }: Pick<ReturnType<typeof getEntryPayout>, "voidedCount">,
) {
  const p2pGameType = entry?.gameType === "P2P";
  return {
    p2pGameType,
    voidedCount,
    multiplierType: p2pGameType && !voidedCount ? ("adjusted" as const) : ("initial" as const),
    initialMultiplierEqualsMultiplier: p2pGameType && entry.initialMultiplier === entry.multiplier,
    hasRevivedPicks: !!entry?.picks?.some(({ voidType }) => voidType === "REVIVE"),
  };
}
