import { cookies } from "../../device/cookies/cookies";
import { clearAllKeysWithExceptions, read, save } from "../../foundation/storage/storage";
import type { Session } from "../../foundation/user";

export const SESSION = "session";
/** The `sub` of the last user, kept when the session is lost: what is stored may still be theirs. */
const OWNER = "session-owner";
/** Left by the link that opened the app, for the sign-in or registration that it leads to. */
const OF_LINK = ["promo_code", "utm_parameters", "webPendingLink"];

let lastWrite: Promise<void> = Promise.resolve();

/** One write after another, so that what was asked for last is what stays. */
function write(run: () => Promise<void>) {
  lastWrite = lastWrite.then(run);
  return lastWrite;
}

export const storeSession = (session: Session | null) => write(() => save(SESSION, session));
export const storeOwner = (sub: string | undefined) => write(() => save(OWNER, sub ?? null));

export async function readStoredUser() {
  await lastWrite;
  const [session, owner] = await Promise.all([read<Session>(SESSION), read<string>(OWNER)]);
  return { session, owner: owner ?? undefined };
}

/** Takes everything of the former user off the device, also what web pages know of him. */
export const clearStoredUser = () =>
  write(async () => {
    await Promise.all([clearAllKeysWithExceptions(), cookies.clearWebViews()]);
  });

/** The same when someone else is already here: what led them here stays. */
export const clearStoredUserForNext = () =>
  write(async () => {
    const values = await Promise.all(OF_LINK.map((key) => read(key)));
    await Promise.all([clearAllKeysWithExceptions(), cookies.clearWebViews()]);
    await Promise.all(OF_LINK.map((key, index) => values[index] && save(key, values[index])));
  });

export const whenStored = () => lastWrite;
