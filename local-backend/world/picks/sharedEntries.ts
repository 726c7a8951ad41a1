import { clock } from "../../core/clock.ts";
import { runNowAndOnReset } from "../../core/reset.ts";
import { buildEntry, type Entry } from "./entries.ts";
import { events, findEvent, isOver } from "./events.ts";
import { leagues } from "./leagues.ts";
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
  /** Whether its games are over, or it has also been paid out. Such an entry isn't featured: only its link leads to it. */
  state?: "over" | "settled";
};

const samples: Sample[] = [
  { userId: "2001", title: "Tip-off trio", description: "Three to get you started", pickCount: 3 },
  {
    userId: "2001",
    title: "Night shift",
    description:
      "Four favorites who fly under the radar. Nobody talks about them, which is why their lines are so often a little off.",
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
    state: "over",
  },
  { id: "S-settled", userId: "2005", title: "Already paid", description: "", pickCount: 2, state: "settled" },
];

const perfectPlay = entryRules.find(({ id }) => id === "rule-perfect") as EntryRulesOutput;

/** Builds the entry of a sample from the games that have or haven't been played by now. */
function buildSampleEntry({ userId, pickCount, state }: Sample, index: number, createdAt: number) {
  const upcomingGames = events
    .filter((event) => event.status === "SCHEDULED" && "teams" in event)
    .sort((one, other) => Number(leagues[one.league].config.order) - Number(leagues[other.league].config.order));
  const variation = index * 4 + 1; // different picks for each sample
  const picks = somePicks(state === "over" ? events.filter(isOver) : upcomingGames, pickCount, variation);
  const entry = buildEntry({ userId, rule: perfectPlay, currency: "USD", amount: 10, picks, createdAt });
  return state === "settled" ? Object.assign(entry, { status: "SETTLED", result: "WIN" }) : entry;
}

runNowAndOnReset(() => {
  sharedEntries.length = 0;
  for (const [index, sample] of samples.entries()) {
    const { id = `S${index + 1}`, title, description, logo = "", state } = sample;
    const entry = buildSampleEntry(sample, index, clock.now() - (20 - index) * 60_000);
    share(entry, title, { id, description, logo, isFeatured: !state });
  }
});

const hasBegun = ({ picks }: Entry) => picks.some(({ eventId }) => findEvent(eventId)?.status !== "SCHEDULED");

// A featured lineup gets new picks when the first of its games begins.
clock.onTick(() => {
  for (const [index, sample] of samples.entries()) {
    const shared = sharedEntries[index];
    if (shared?.isFeatured && hasBegun(shared.entry)) shared.entry = buildSampleEntry(sample, index, clock.now());
  }
});
