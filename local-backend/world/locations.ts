import { runNowAndOnReset } from "../core/reset.ts";
import type { User } from "./users.ts";

const locations = new Map<string, string>();
runNowAndOnReset(() => locations.clear());

/** Remembers the user's US state from a request, because deposits only name a wallet. Ignores invalid values. */
export function rememberLocation({ id }: User, state: unknown) {
  if (typeof state === "string" && /^[A-Z]{2}$/.test(state)) locations.set(id, state);
}

/** The user's last known state. */
export const lastLocationOf = ({ id }: User) => locations.get(id);
