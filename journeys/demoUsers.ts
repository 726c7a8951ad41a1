import type { LedgerLine } from "../local-backend/core/ledger.ts";
import { users } from "../local-backend/world/users.ts";
import type { Client } from "./client.ts";

/**
 * Returns the local back end's own record of a user. Changes to it take effect at once: tests make them to simulate what happens
 * on another device.
 */
export function getDemoUser(username: string) {
  const user = users.find((each) => each.username === username);
  if (!user) throw new Error(`There is no user ${username}.`);
  return user;
}

/** Returns a user's payments from the back end's ledger, oldest first: all, or only those of a kind, such as "deposit". */
export async function readPayments({ readBackend }: Pick<Client, "readBackend">, username: string, kind?: string) {
  const { id } = getDemoUser(username);
  const lines = await readBackend<LedgerLine[]>("ledger");
  return lines.filter((line) => line.userId === id && (!kind || line.kind === kind));
}
