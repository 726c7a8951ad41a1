import type { TokenDetails } from "ably";
import { path } from "../../rest/fields";
import { morvaneAnyone } from "../../rest/morvane";
import { currentUser } from "../../user";

/** Asks for a token of the realtime service, by the session's access token or, without a session, by the one given. */
export async function requestToken(accessToken: string) {
  const session = await currentUser.getSession();
  const headers = { Authorization: `Bearer ${session?.access_token ?? accessToken}` };
  return morvaneAnyone.post<TokenDetails>(path`/auth/user/ws-token-request`, { headers });
}
