import { asSent } from "../../../foundation/graphql/asSent";
import { readNow } from "../../../foundation/graphql/readNow";
import { toCents } from "../../../foundation/money/money";
import type { Found } from "../../../foundation/money/types";
import { ageAt } from "../../../foundation/rest/answeredAt";
import { listOf, number, record, text } from "../../../foundation/rest/shape";
import {
  type EntryInfoFragment,
  GetEntryDetailsDocument,
  type GetEntryDetailsQuery,
  GetEntryStatusDocument,
  type GetEntryStatusQuery,
  GetFilteredEntriesByPageDocument,
  type GetFilteredEntriesByPageQuery,
} from "../../graphql/documents";
import type { BetSlipPick, PickId } from "../../slip/picks";
import type { WantedEntry } from "./wantedEntry";

export type PlacedEntry = Omit<EntryInfoFragment, "__typename">;

/** So many entries may have been placed since the one that is looked for. */
const NEWEST = 50;

/** An entry that stands can't be missing: fails where the service gives none. */
function known<Answer>(answer: Answer | null | undefined): Answer {
  if (!answer) throw new Error("The service keeps an entry back");
  return answer;
}

export const readEntryStatus = async (id: string): Promise<PlacedEntry> =>
  known((await readNow<GetEntryStatusQuery>(GetEntryStatusDocument, { id })).getEntry);

const player = record({ id: text });

/** What tells entries from others, in a list and by themselves. One that lacks any of it may be the one looked for. */
const ListSchema = record({
  getFilteredEntriesByPage: record({
    content: listOf(record({ id: text, picks: listOf(record({ eventId: text, player })) })),
  }),
});
const DetailsSchema = record({
  getEntry: record({
    gameMode: text,
    currency: text,
    amount: number,
    picks: listOf(record({ eventId: text, player, outcome: text, projection: record({ key: text }) })),
  }),
});
async function readEntryDetails(id: string) {
  const answer = await readNow<GetEntryDetailsQuery>(GetEntryDetailsDocument, { id });
  DetailsSchema(asSent(answer));
  return known(answer.getEntry);
}

type Content = PickId & Pick<BetSlipPick, "outcome"> & { projection: Pick<BetSlipPick["projection"], "key"> };

/** What tells a pick from others, without its line: that moves by itself. */
const contentOfPick = ({ eventId, player, projection, outcome }: Content) =>
  `${outcome} ${projection.key} of ${player.id} in ${eventId}`;

/** What an entry is about, whatever has become of its lines and of the slip since. */
export type EntryContent = Pick<WantedEntry, "amount" | "currency" | "gameMode"> & { picks: string[] };

export const contentOfPicks = (picks: readonly Content[]) => picks.map(contentOfPick).sort();

export const contentOf = ({ amount, currency, gameMode, picks }: WantedEntry): EntryContent => ({
  amount,
  currency,
  gameMode,
  picks: contentOfPicks(picks),
});

const hasSamePlayers = (picks: readonly PickId[] | null, wanted: readonly string[]) =>
  picks?.length === wanted.length &&
  picks.every(({ player, eventId }) => wanted.some((content) => content.endsWith(` of ${player.id} in ${eventId}`)));

/** All entries of that content, new or old. */
export async function findEntriesLike({ picks, amount, currency, gameMode }: EntryContent) {
  const found = new Map<string, Found<PlacedEntry>>();
  // One after the other: an entry that is settled in the meantime stands in the second list.
  for (const status of ["PENDING", "SETTLED"]) {
    const variables = { pageable: { page: 0, size: NEWEST }, filter: { status } };
    const page = await readNow<GetFilteredEntriesByPageQuery>(GetFilteredEntriesByPageDocument, variables);
    ListSchema(asSent(page));
    const listed = known(page.getFilteredEntriesByPage?.content).filter((entry) => hasSamePlayers(entry.picks, picks));
    for (const { id, createdDate } of listed) {
      // The list tells neither the statistic nor, where group play took less, the amount that was asked for.
      const entry = await readEntryDetails(id);
      const isLike =
        entry.gameMode === gameMode &&
        entry.currency === currency &&
        toCents(entry.initialAmount ?? entry.amount ?? 0) === toCents(amount) &&
        contentOfPicks(entry.picks ?? []).join() === picks.join();
      if (isLike) found.set(id, { effect: entry, age: ageAt(page, createdDate) });
    }
  }
  return [...found.values()];
}
