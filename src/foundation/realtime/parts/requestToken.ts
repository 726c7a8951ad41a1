import type { TokenDetails } from "ably";
import { path } from "../../rest/fields";
import { morvaneAnyone } from "../../rest/morvane";
import { record, type Shape, text } from "../../rest/shape";
import { currentUser } from "../../user";

const Client = record({ clientId: text });

/** The service's library takes the answer as it is. */
const Token: Shape<TokenDetails> = (answer) => ({ ...(answer as TokenDetails), ...Client(answer) });

/** Asks for a token of the realtime service, by the session's access token or, without a session, by the one given. */
export async function requestToken(accessToken: string) {
  const session = await currentUser.getSession();
  const headers = { Authorization: `Bearer ${session?.access_token ?? accessToken}` };
  return morvaneAnyone.post(path`/auth/user/ws-token-request`, Token, { headers });
}
