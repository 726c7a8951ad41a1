import { logger } from "../logging/logger";
import { currentUser } from "../user";

const clearings = new Set<() => void>();
let departures = 0;

/**
 * Every store and cache that holds something of the user says here how it empties itself, lazily loaded ones when they
 * are created. Gives the way to take the clearing back.
 */
export function clearWithUser(clear: () => void) {
  clearings.add(clear);
  return () => {
    clearings.delete(clear);
  };
}

/** Empties them all at once. Only the session store calls this: it knows when a user has left. */
export function clearUserData() {
  departures++;
  for (const clear of clearings) {
    try {
      clear();
    } catch (error) {
      logger.error("[User]", "clearUserData", error);
    }
  }
}

/** Gives a function that tells whether the user of this moment is still the one here. */
export function watchUser() {
  const departuresBefore = departures;
  return () => departures === departuresBefore;
}

export class UserLeftError extends Error {
  name = "UserLeftError";
  message = "The user has left since this was asked for";
}

/**
 * Gives the answer, or fails if its user has left in the meantime, so that nobody stores it for the next one. What a
 * guest asked for is everybody's.
 */
export async function forThisUser<Answer>(answer: Promise<Answer>): Promise<Answer> {
  const isStillHere = watchUser();
  const isGuest = !currentUser.getState().session;
  const answered = await answer;
  if (isGuest || isStillHere()) return answered;
  throw new UserLeftError();
}
