import type { User } from "../../world/users.ts";

/** What a request tells about its sender. */
export type Context = {
  /** Undefined for guests. */
  user?: User;
  /** The code of the US state where the user plays, such as "NJ". */
  state?: string;
  /** The address under which the app reaches this back end, for links to pictures. */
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
