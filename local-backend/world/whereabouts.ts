import { onReset } from "../core/onReset.ts";
import type { User } from "./users.ts";

const places = new Map<string, string>();
onReset(() => places.clear());

/** The app tells the user's state with much that it asks for, but not with payments. Anything else tells nothing. */
export function notePlace({ id }: User, state: unknown) {
  if (typeof state === "string" && /^[A-Z]{2}$/.test(state)) places.set(id, state);
}

/** The state in which the user was last. */
export const placeOf = ({ id }: User) => places.get(id);
