import type { User } from "../../world/users.ts";

/** The user who sent the request, and their state. */
export type Context = {
  /** Undefined for guests. */
  user?: User;
  state?: string;
  origin: string;
};

export const fail = (message: string): never => {
  throw new Error(message);
};

export const signedIn = ({ user }: Context): User => user ?? fail("You are not signed in.");

/** Returns the id from the request, which must be the user's own. */
export const own = (userId: string, context: Context) =>
  signedIn(context).id === userId ? userId : fail("That is somebody else's.");

export const throwIfRefused = ({ value }: { value: string }) => value === "broken" && fail("Out of order.");
