import { onReset } from "../core/onReset.ts";
import type { User } from "./users.ts";

const places = new Map<string, string>();
onReset(() => places.clear());

/** Remembers the user's US state from a request, because payments don't include it. Ignores invalid values. */
export function rememberLocation({ id }: User, state: unknown) {
  if (typeof state === "string" && /^[A-Z]{2}$/.test(state)) places.set(id, state);
}

/** The user's last known state. */
export const lastLocationOf = ({ id }: User) => places.get(id);
