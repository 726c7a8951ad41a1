import { clock } from "../../core/clock.ts";
import { runNowAndOnReset } from "../../core/reset.ts";
import { buildEntry, type Entry, entries } from "./entries.ts";
import { events, isOver } from "./events.ts";
import { aSharedEntry } from "./records.ts";
import { entryRules } from "./rules.ts";
import type { EntryRulesOutput, SharedEntry } from "./schema.ts";
import { somePicks } from "./seededEntries.ts";

type Shared = SharedEntry & { entry: Entry; isFeatured: boolean };

export const sharedEntries: Shared[] = [];

export const findSharedEntry = (id: string) => sharedEntries.find((shared) => shared.id === id);

function share(entry: Entry, title: string, more?: Partial<Shared>) {
  const shared: Shared = {
    ...aSharedEntry(),
    id: `S${sharedEntries.length + 1}`,
    title,
    isFeatured: false,
    ...more,
    entry,
  };
  sharedEntries.push(shared);
  return shared;
}

/** Shares an entry, or returns the one that is already shared. */
export const shareEntry = (entry: Entry) =>
  sharedEntries.find((shared) => shared.entry === entry) ?? share(entry, `${entry.picks.length}-pick entry`);

type Sample = {
  /** A fixed id, for links in tests and the demo. */
  id?: string;
  userId: string;
  title: string;
  description: string;
  pickCount: number;
  logo?: string;
  /** All events of this entry have ended. */
  isOver?: true;
  /** Settled entries aren't listed. They can only be reached by their link. */
  isSettled?: true;
};

const samples: Sample[] = [
  { userId: "2001", title: "Tip-off trio", description: "Three that start the evening", pickCount: 3 },
  {
    userId: "2001",
    title: "Night shift",
    description: "Four quiet favorites from the late games. Nobody talks about them, which is why their lines are low.",
    pickCount: 4,
  },
  { userId: "2002", title: "The long shot", description: "Five picks for the brave", pickCount: 5 },
  {
    userId: "2003",
    title: "All or nothing",
    description: "Two picks, one day",
    pickCount: 2,
    logo: "/services/pictures/teams/NW-0B4A99-FFFFFF.svg",
  },
  {
    id: "S-over",
    userId: "2004",
    title: "Yesterday's heroes",
    description: "These games are over",
    pickCount: 3,
    isOver: true,
  },
  { id: "S-settled", userId: "2005", title: "Long paid", description: "", pickCount: 2, isSettled: true },
];

runNowAndOnReset(() => {
  sharedEntries.length = 0;
  const perfectPlay = entryRules.find(({ id }) => id === "rule-perfect") as EntryRulesOutput;
  for (const [index, sample] of samples.entries()) {
    const { id = `S${index + 1}`, userId, title, description, pickCount, logo = "", isSettled = false } = sample;
    const from = events.filter((event) =>
      sample.isOver ? isOver(event) : event.status === "SCHEDULED" && "teams" in event,
    );
    const variation = index * 4 + 1; // different picks for each sample
    const entry = buildEntry({
      userId,
      rule: perfectPlay,
      currency: "USD",
      amount: 10,
      picks: somePicks(from, pickCount, variation),
      createdAt: clock.now() - (20 - index) * 60_000,
    });
    if (isSettled) Object.assign(entry, { status: "SETTLED", result: "WIN" });
    entries.push(entry);
    share(entry, title, { id, description, logo, isFeatured: !isSettled });
  }
});
