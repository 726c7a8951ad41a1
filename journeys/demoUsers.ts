import type { LedgerLine } from "../local-backend/core/ledger.ts";
import { type User, users } from "../local-backend/world/users.ts";
import type { Client } from "./client.ts";

/** Returns a user's record in the local back end, which runs in the test's own process. */
export function getDemoUser(username: string) {
  const user = users.find((each) => each.username === username);
  if (!user) throw new Error(`There is no user ${username}.`);
  return user;
}

/** Changes a user's record in the local back end. The app isn't told: only later responses show it. */
export function changeUserInBackend(username: string, changes: Partial<User>) {
  Object.assign(getDemoUser(username), changes);
}

/** Returns a user's payments from the back end's ledger, oldest first: all, or only those of a kind, such as "deposit". */
export async function readPayments({ readBackend }: Pick<Client, "readBackend">, username: string, kind?: string) {
  const { id } = getDemoUser(username);
  const lines = await readBackend<LedgerLine[]>("ledger");
  return lines.filter((line) => line.userId === id && (!kind || line.kind === kind));
}
