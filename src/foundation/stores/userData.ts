import { logger } from "../logging/logger";
import { currentUser } from "../user";

const clearCallbacks = new Set<() => void>();
let signOuts = 0;

/**
 * Registers how a store or cache deletes the user's data when the user signs out. Every store with such data needs this. Returns
 * an unsubscribe function.
 */
export function clearOnSignOut(clear: () => void) {
  clearCallbacks.add(clear);
  return () => {
    clearCallbacks.delete(clear);
  };
}

/** Deletes the user's data from all stores. The session calls this when the user changes. */
export function clearUserData() {
  signOuts++;
  for (const clear of clearCallbacks) {
    try {
      clear();
    } catch (error) {
      logger.error("[User]", "clearUserData", error);
    }
  }
}

/**
 * Remembers the current user. Returns a function that tells later whether that is still the user, or whether they have signed out:
 *
 *     const isSameUser = createSameUserCheck();
 *     const bets = await getBets();
 *     if (isSameUser()) show(bets);
 */
export function createSameUserCheck() {
  const signOutsBefore = signOuts;
  return () => signOuts === signOutsBefore;
}

export class SignedOutError extends Error {
  name = "SignedOutError";
  message = "The user signed out before the response arrived";
}

export type RunForUser = <Result>(request: () => Promise<Result>) => Promise<Result>;

/** Returns a function that sends requests only while the current user is signed in, and drops responses that arrive later. */
export function bindToCurrentUser(): RunForUser {
  const isSameUser = createSameUserCheck();
  const checkUser = () => {
    if (!isSameUser()) throw new SignedOutError();
  };
  return async (request) => {
    checkUser();
    try {
      return await request();
    } finally {
      checkUser();
    }
  };
}

/**
 * Returns the response, or fails with a `SignedOutError` if the user has signed out in the meantime, so that neither the response nor an
 * error reaches the next user. Responses to guests are the same for everybody.
 */
export function rejectAfterSignOut<Result>(response: Promise<Result>): Promise<Result> {
  const isGuest = !currentUser.getState().session;
  return isGuest ? response : bindToCurrentUser()(() => response);
}
