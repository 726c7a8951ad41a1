import { cookies } from "../../device/cookies/cookies";
import { clearAllKeysWithExceptions, read, save } from "../../foundation/storage/storage";
import type { Session } from "../../foundation/user";

export const SESSION = "session";
/** The `sub` of the last user. It is kept when the session is lost, because the stored data may still be theirs. */
const OWNER = "session-owner";
/** Stored when a link was opened, for the sign-in or registration that follows. */
const LINK_KEYS = ["promo_code", "utm_parameters"];

let lastWrite: Promise<void> = Promise.resolve();

/** Writes run one after another, so that the last one wins. They never reject: the storage only logs failures. */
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

/** Deletes the previous user's data from the device, including the cookies of web views. */
export const clearStoredUser = () =>
  write(async () => {
    await Promise.all([clearAllKeysWithExceptions(), cookies.clearWebViews()]);
  });

/** Like `clearStoredUser`, but keeps what a link has stored for the user who signs in next. */
export const clearStoredUserExceptLinkData = () =>
  write(async () => {
    const values = await Promise.all(LINK_KEYS.map((key) => read(key)));
    await Promise.all([clearAllKeysWithExceptions(), cookies.clearWebViews()]);
    await Promise.all(LINK_KEYS.map((key, index) => values[index] && save(key, values[index])));
  });

export const whenStored = () => lastWrite;
