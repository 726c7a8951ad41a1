import type { League } from "../../foundation/graphql/enumerations";
import { type EdgeCombo, sortEntryPicksByTeamAndEdgeCombos } from "../slip/edgeCombos";
import { getAmount, getEntryDetails, getEntryPayout, getMultiplier, type ListedEntry } from "./entryFigures";
import { getEntryStatus, getEntryStatusBadge, getEntryTitle } from "./entryStatus";
import type { DetailedPick } from "./knownEntries";

/** A cancelled entry has given its stake back, and one that is being cancelled is still open. */
export function normalizeStatus(entry: ListedEntry): ListedEntry {
  if (entry.status === "CANCELED") return { ...entry, result: "VOID" };
  return entry.status === "CANCEL_REQUESTED" ? { ...entry, status: "PENDING" } : entry;
}

/** What an entry shows of itself, wherever it is shown. */
export function describeEntry(entry: ListedEntry) {
  const normalized = normalizeStatus(entry);
  const { status, result, gameMode, gameType } = normalized;
  const { voidedCount = 0 } = getEntryPayout(entry);
  const { multiplierType, initialMultiplierEqualsMultiplier, hasRevivedPicks } = getEntryDetails(entry, {
    voidedCount,
  });
  const typedMultiplier = getMultiplier(normalized, multiplierType);
  const adjustedMultiplier = getMultiplier(normalized, "adjusted");
  const isRefunded = result === "VOID";
  const isAdjusted = voidedCount > 0 && !isRefunded && !initialMultiplierEqualsMultiplier;
  return {
    title: getEntryTitle(gameMode, gameType),
    badge: getEntryStatusBadge({ isRefunded, status, result }),
    /** Says what `amount` is. */
    caption: getEntryStatus(normalized),
    amount: getAmount(normalized),
    isWon: result === "WIN",
    multiplier: isAdjusted ? adjustedMultiplier : typedMultiplier,
    typedMultiplier,
    adjustedMultiplier,
    voidedCount,
    hasRevivedPicks,
  };
}

type EventSection = { eventId: string; league: League; data: DetailedPick[] };

/** An entry's picks by their events, in the order in which these first come up; within one, teams and combos together. */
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
