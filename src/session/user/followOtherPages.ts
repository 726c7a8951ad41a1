import { otherPages } from "../../device/otherTabs/otherTabs";
import { isWeb } from "../../device/platform/platform";
import type { Session } from "../../foundation/user";
import { readClaims } from "./parts/claims";
import { readStoredUser, SESSION } from "./storedUser";
import { user } from "./user";

function follow(stored: Session | null) {
  if (!user.hydrated) return;
  const sub = stored ? readClaims(stored).sub : undefined;
  if (sub !== (user.session ? user.profile.sub : undefined)) otherPages.startAgain();
  else if (stored) user._setSession(stored);
}

/**
 * Keeps a browser's pages to one user, in other tabs and in this one's history. A session that another page has renewed is
 * taken over, since a refresh token serves once. When the user has left or changed there, this page starts again, so that
 * it neither shows nor sends anything of the former one.
 */
export function followOtherPages() {
  otherPages.onStored(SESSION, (text) => follow(text ? JSON.parse(text) : null));
  otherPages.onComingBack(async () => {
    const { session } = await readStoredUser();
    if (session !== undefined) follow(session);
  });
}

/** Whether what this browser holds is still of the user with this `sub`. Phones run the app once. */
export const isStillStored = async (sub: string | undefined) => !isWeb || (await readStoredUser()).owner === sub;

/** Goes on with the session that another tab has got since, if there is one. */
export async function takeNewerSession({ expires_at = 0 }: Session) {
  const { session } = isWeb ? await readStoredUser() : {};
  const isNewer = (session?.expires_at ?? 0) > expires_at;
  if (session && isNewer) user._setSession(session);
  return isNewer;
}
