import { createStore } from "zustand/vanilla";
import { NoAnswerError } from "./rest/send";
import { forThisUser } from "./stores/userData";
import { currentUser } from "./user";

/** The session has run out, and the identity server doesn't answer. It has refused nothing, so the user stays signed in. */
export class SessionNotRenewedError extends NoAnswerError {
  name = "SessionNotRenewedError";
}

/** Counts the presses that came to nothing because the session couldn't be renewed. `SessionNotice` tells the user. */
export const pressesWithoutSession = createStore(() => 0);

/** Whether a user's session has run out. */
export const isRenewalDue = () => !currentUser.getState().guest && currentUser.sessionHasExpired();

/**
 * For whatever a press sends or has to know: renews a session that has run out. Fails where the identity server doesn't
 * answer: with the old token the service would refuse, however often the user tries.
 */
export async function needValidSession() {
  if (!isRenewalDue()) return;
  const session = await forThisUser(currentUser.getSession());
  if (!session || !currentUser.sessionHasExpired()) return;
  pressesWithoutSession.setState((count) => count + 1);
  throw new SessionNotRenewedError("The session has run out, and the identity server doesn't answer");
}
