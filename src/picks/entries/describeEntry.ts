import { getAmount, getEntryDetails, getEntryPayout, getMultiplier, type ListedEntry } from "./entryFigures";
import { getEntryStatus, getEntryStatusBadge, getEntryTitle } from "./entryStatus";

/** A cancelled entry has given its stake back, and one that is being cancelled is still open. */
export function standingOf(entry: ListedEntry): ListedEntry {
  if (entry.status === "CANCELED") return { ...entry, result: "VOID" };
  return entry.status === "CANCEL_REQUESTED" ? { ...entry, status: "PENDING" } : entry;
}

/** What an entry shows of itself, wherever it is shown. */
export function describeEntry(entry: ListedEntry) {
  const standing = standingOf(entry);
  const { status, result, gameMode, gameType } = standing;
  const { voidedCount = 0 } = getEntryPayout(entry);
  const { multiplierType, initialMultiplierEqualsMultiplier, hasRevivedPicks } = getEntryDetails(entry, {
    voidedCount,
  });
  const typedMultiplier = getMultiplier(standing, multiplierType);
  const adjustedMultiplier = getMultiplier(standing, "adjusted");
  const isRefunded = result === "VOID";
  const isAdjusted = voidedCount > 0 && !isRefunded && !initialMultiplierEqualsMultiplier;
  return {
    title: getEntryTitle(gameMode, gameType),
    badge: getEntryStatusBadge({ isRefunded, status, result }),
    /** Says what `amount` is. */
    caption: getEntryStatus(standing),
    amount: getAmount(standing),
    isWon: result === "WIN",
    multiplier: isAdjusted ? adjustedMultiplier : typedMultiplier,
    typedMultiplier,
    adjustedMultiplier,
    voidedCount,
    hasRevivedPicks,
  };
}
