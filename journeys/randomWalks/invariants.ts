import { deepEqual } from "node:assert/strict";
import { ledger } from "../../local-backend/core/ledger.ts";
import { setSwitch } from "../../local-backend/core/switches.ts";
import { type CentsByBalance, type User, users } from "../../local-backend/world/users.ts";
import type { MessageWatcher } from "./messageWatcher.ts";
import { operations, wallets } from "./operations.ts";

const purses: (keyof CentsByBalance)[] = ["real", "bonus", "free"];

/** Returns the balances of all players in cents, with keys like "1001 fantasyWallet.real". */
function readBalances() {
  const balances: Record<string, number> = {};
  for (const user of users)
    for (const wallet of Object.values(wallets))
      for (const purse of purses) balances[`${user.id} ${wallet}.${purse}`] = user[wallet][purse];
  return balances;
}

/**
 * Returns a function that compares all balances with the ledger: since this call, they must have changed by exactly its
 * payments.
 */
export function trackBalances() {
  const expected = readBalances();
  let processedCount = ledger.lines.length;
  return () => {
    for (const { userId, balanceName, cents } of ledger.lines.slice(processedCount))
      expected[`${userId} ${balanceName}`] += cents;
    processedCount = ledger.lines.length;
    deepEqual(readBalances(), expected, "The ledger doesn't add up");
  };
}

/**
 * Returns a function that counts how often an operation has succeeded since this call, and how often the player has
 * read the message about it: at least `read.min` times and at most `read.max` times.
 */
export function trackOperations(player: User, watcher: MessageWatcher) {
  const countAll = (kind: string) => ({
    succeeded: operations[kind]?.count(player) ?? 0,
    read: watcher.estimateReadCount(kind, "done"),
  });
  const countsBefore = new Map(Object.keys(operations).map((kind) => [kind, countAll(kind)]));
  return (kind: string) => {
    const now = countAll(kind);
    const before = countsBefore.get(kind) ?? { succeeded: 0, read: { min: 0, max: 0 } };
    return {
      succeeded: now.succeeded - before.succeeded,
      read: { min: now.read.min - before.read.min, max: now.read.max - before.read.max },
    };
  };
}

type Restriction = {
  /** The operations that it prevents. */
  blocks: string[];
  allowsOnlySignOut?: boolean;
  /** Applies the restriction, and returns a function that lifts it. */
  apply: (player: User) => () => void;
};

/** What prevents payments, even if it happens right before the last press. */
export const restrictions: Record<string, Restriction> = {
  "excluded on another device": {
    blocks: ["deposit", "withdrawal", "entry", "bet", "cash-out", "cancellation"],
    allowsOnlySignOut: true,
    apply(player) {
      player.excludedUntil = Number.POSITIVE_INFINITY;
      return () => {
        player.excludedUntil = 0;
      };
    },
  },
  "no longer verified": {
    blocks: ["deposit", "entry", "bet"],
    apply({ flags }) {
      flags.USER_KYC = false;
      return () => {
        flags.USER_KYC = true;
      };
    },
  },
  "in a state that takes no deposits": {
    blocks: ["deposit"],
    apply() {
      setSwitch("states.deposit_enabled", "off");
      return () => setSwitch("states.deposit_enabled", "unchanged");
    },
  },
};
