import { deepEqual } from "node:assert/strict";
import { ledger } from "../../local-backend/core/ledger.ts";
import { turnSwitch } from "../../local-backend/core/switches.ts";
import { type User, users, type Wallet } from "../../local-backend/world/users.ts";
import { deeds, wallets } from "./deeds.ts";
import type { Sight } from "./sight.ts";

const purses: (keyof Wallet)[] = ["real", "bonus", "free"];

/** What every player has, in whole cents. */
const readPurses = () =>
  Object.fromEntries(
    users.flatMap((user) =>
      Object.values(wallets).flatMap((wallet) =>
        purses.map((purse) => [`${user.id} ${wallet}.${purse}`, user[wallet][purse]]),
      ),
    ),
  );

/** Gives the check that nobody has a cent more or less since than the ledger says. */
export function openBooks() {
  const expected = readPurses();
  let read = ledger.lines.length;
  return () => {
    for (const { userId, purse, cents } of ledger.lines.slice(read)) expected[`${userId} ${purse}`] += cents;
    read = ledger.lines.length;
    deepEqual(readPurses(), expected, "The ledger doesn't add up");
  };
}

/** Gives how often a kind of deed has been done for the player since, and how many messages of it have been read. */
export function followDeeds(player: User, sight: Sight) {
  const count = (kind: string) => {
    const { least, most } = sight.countRead(kind, "done");
    return [deeds[kind]?.count(player) ?? 0, least, most];
  };
  const before = Object.fromEntries(Object.keys(deeds).map((kind) => [kind, count(kind)]));
  return (kind: string) => {
    const [done = 0, least = 0, most = 0] = count(kind).map((now, index) => now - (before[kind]?.[index] ?? 0));
    return { done, read: { least, most } };
  };
}

type Bar = {
  /** The deeds that it keeps the player from. */
  from: string[];
  /** The player can only leave then. */
  isForGood?: boolean;
  /** Gives the way to lift it. */
  set: (player: User) => () => void;
};

/** What keeps a player from moving money, also when it comes only before the last press. */
export const bars: Record<string, Bar> = {
  "excluded on another device": {
    from: ["deposit", "withdrawal", "entry", "bet", "cash-out", "cancellation"],
    isForGood: true,
    set(player) {
      player.excludedUntil = Number.POSITIVE_INFINITY;
      return () => {
        player.excludedUntil = 0;
      };
    },
  },
  "no longer proven": {
    from: ["deposit", "entry", "bet"],
    set({ flags }) {
      flags.USER_KYC = false;
      return () => {
        flags.USER_KYC = true;
      };
    },
  },
  "in a state that takes no deposits": {
    from: ["deposit"],
    set() {
      turnSwitch("states.deposit_enabled", "off");
      return () => turnSwitch("states.deposit_enabled", "own");
    },
  },
};
