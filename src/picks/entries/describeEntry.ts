import type { League } from "../../foundation/graphql/enumerations";
import { formatAmount } from "../../foundation/money/money";
import { type EdgeCombo, sortEntryPicksByTeamAndEdgeCombos } from "../slip/edgeCombos";
import { getAmount, getEntryDetails, getEntryPayout, getMultiplier, type ListedEntry } from "./entryFigures";
import { getEntryStatus, getEntryStatusBadge, getEntryTitle } from "./entryStatus";
import type { DetailedPick } from "./knownEntries";

/** A cancelled entry counts as refunded. One with a pending cancellation is still open, and so is any other without a result. */
export function normalizeStatus(entry: ListedEntry): ListedEntry {
  if (entry.status === "CANCELED") return { ...entry, result: "VOID" };
  const isOpen = entry.status === "CANCEL_REQUESTED" || !entry.result;
  return isOpen ? { ...entry, status: "PENDING" } : entry;
}

/** Returns the texts and figures of an entry, so that all screens show the same. */
export function describeEntry(listedEntry: ListedEntry) {
  const entry = normalizeStatus(listedEntry);
  const { status, result, gameMode, gameType } = entry;
  const { voidedCount = 0 } = getEntryPayout(entry);
  const { multiplierType, initialMultiplierEqualsMultiplier, hasRevivedPicks } = getEntryDetails(entry, {
    voidedCount,
  });
  const multiplierBeforeVoids = getMultiplier(entry, multiplierType);
  const adjustedMultiplier = getMultiplier(entry, "adjusted");
  const isRefunded = result === "VOID";
  const isAdjusted = voidedCount > 0 && !isRefunded && !initialMultiplierEqualsMultiplier;
  return {
    title: getEntryTitle(gameMode, gameType),
    stake: formatAmount(entry.amount),
    badge: getEntryStatusBadge({ isRefunded, status, result }),
    /** Such as "To win". */
    payoutCaption: getEntryStatus(entry),
    /** "$60": the winnings, the possible winnings or the refund. */
    payout: getAmount(entry),
    isWon: result === "WIN",
    multiplier: isAdjusted ? adjustedMultiplier : multiplierBeforeVoids,
    multiplierBeforeVoids,
    adjustedMultiplier,
    voidedCount,
    /** Whether a lost pick was forgiven. */
    hasRevivedPicks,
  };
}

type EventSection = { eventId: string; league: League; data: DetailedPick[] };

/** Groups an entry's picks by event, in order of appearance. Within an event, teams and combos stay together. */
export function groupPicksByEvents(
  picks: readonly DetailedPick[],
  edgeCombos: readonly EdgeCombo[] | null,
): EventSection[] {
  const sections = new Map<string, EventSection>();
  for (const pick of picks) {
    const { eventId, league } = pick;
    const section = sections.get(eventId) ?? { eventId, league, data: [] };
    section.data.push(pick);
    sections.set(eventId, section);
  }
  return [...sections.values()].map((section) => ({
    ...section,
    data: sortEntryPicksByTeamAndEdgeCombos(section.data, edgeCombos ?? []),
  }));
}
