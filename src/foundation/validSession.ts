import { createStore } from "zustand/vanilla";
import { otherTabs } from "../device/tabs/tabs";
import { NoResponseError } from "./rest/send";
import { rejectAfterSignOut, SignedOutError } from "./stores/userData";
import { currentUser } from "./user";

/** The session has expired, and the identity server doesn't respond. It hasn't rejected the session, so the user stays signed in. */
export class SessionNotRefreshedError extends NoResponseError {
  name = "SessionNotRefreshedError";
}

/** Whether an error needs no message, because the user has signed out or has been told that the session can't be refreshed. */
export const isExplained = (error: unknown) =>
  error instanceof SignedOutError || error instanceof SessionNotRefreshedError;

/** The number of actions that failed because the session couldn't be refreshed. `useSessionNotice` informs the user after each. */
export const failedRefreshes = createStore(() => 0);

export const isRefreshDue = () => !currentUser.getState().guest && currentUser.sessionHasExpired();

/**
 * Refreshes an expired session before a request. Fails with a `SessionNotRefreshedError` when the identity server doesn't respond,
 * because the services would reject the old token every time. The user is told why, unless the request is in the background.
 */
export async function requireValidSession({ isBackground = false } = {}) {
  // A page that restarts can neither read nor store which payments are pending, so pressing again would pay again.
  if (!otherTabs.isRestarting()) {
    if (!isRefreshDue()) return;
    const session = await rejectAfterSignOut(currentUser.getSession()); // refreshes the session
    // Without a session there was nothing to refresh. The request then goes out without a token.
    if (!session || !currentUser.sessionHasExpired()) return;
  }
  if (!isBackground) failedRefreshes.setState((count) => count + 1);
  throw new SessionNotRefreshedError("The session has expired, and the identity server doesn't respond");
}
