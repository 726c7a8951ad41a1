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

export const requireUser = ({ user }: Context): User => user ?? fail("You are not signed in.");

/** Returns the id from a request, or throws if it isn't the signed-in user's. */
export const requireOwnId = (userId: string, context: Context) =>
  requireUser(context).id === userId ? userId : fail("That is somebody else's.");

/** Throws if a switch has the value "broken". */
export const throwIfBroken = (switchValue: string) => switchValue === "broken" && fail("Out of order.");
