import { jwtDecode } from "jwt-decode";
import { URLS } from "../../../foundation/config/urls";
import { getAuthRedirectURI } from "../../../foundation/config/webClient";
import { sleep } from "../../../foundation/effects/scheduling";
import { logger } from "../../../foundation/logging/logger";
import { encodeFields, type Fields } from "../../../foundation/rest/fields";
import { type Infer, record, text } from "../../../foundation/rest/schema";
import { type SendOptions, send } from "../../../foundation/rest/send";
import type { Profile, Session } from "../../../foundation/user";

/** Returns the claims of the access token, or an empty profile if it can't be read. */
export function readClaims({ access_token }: Session): Profile {
  try {
    return jwtDecode<Profile>(access_token ?? "");
  } catch (error) {
    logger.error("[User]", "loadProfile", error);
    return {};
  }
}

const timeLimit = 15_000;
const scope = "openid offline_access";

const ConfigsSchema = record({ token_endpoint: text, end_session_endpoint: text });
type Configs = Infer<typeof ConfigsSchema>;

let configs: Promise<Configs> | undefined;

async function discover(): Promise<Configs> {
  const response = await send(URLS.KEYCLOAK_AUTH_REDIRECT_URL, { timeLimit });
  if (!response.ok) throw new Error(`The identity server's discovery document answered with status ${response.status}`);
  return ConfigsSchema(JSON.parse(response.text));
}

/** Returns the identity server's endpoints. They are fetched once; after a failure the next call tries again. */
export function getConfigs() {
  configs ??= discover().catch((error) => {
    configs = undefined;
    throw error;
  });
  return configs;
}

const post = (address: string, fields: Fields, accessToken?: string, request?: SendOptions) =>
  send(address, {
    ...request,
    method: "POST",
    headers: {
      "Content-Type": "application/x-www-form-urlencoded",
      ...(accessToken !== undefined && { Authorization: `Bearer ${accessToken}` }),
    },
    body: encodeFields(fields),
    timeLimit,
  });

/**
 * The statuses of the identity server's own responses. Others come from a busy server or a gateway, and refuse nothing.
 */
const responses = [200, 400, 401];

/** Returns a response with `error` if the identity server rejects the request. Fails if it can't be reached or is busy. */
async function askForTokens(address: string, fields: Fields, accessToken?: string): Promise<Session> {
  const { status, text } = await post(address, fields, accessToken);
  if (!responses.includes(status)) throw new Error(`The identity server answered with status ${status}`);
  const response: Session = JSON.parse(text);
  if (!response.error && !response.access_token) throw new Error("The identity server answered without a token");
  return response;
}

export async function exchangeCode(code: string, registering: boolean) {
  const { token_endpoint } = await getConfigs();
  return askForTokens(token_endpoint, {
    grant_type: "authorization_code",
    client_id: URLS.KEYCLOAK_CLIENT_ID,
    scope,
    code,
    redirect_uri: getAuthRedirectURI(registering),
  });
}

export const exchangeRefreshToken = (address: string, session: Session) =>
  askForTokens(
    address,
    {
      grant_type: "refresh_token",
      client_id: URLS.KEYCLOAK_CLIENT_ID,
      scope,
      refresh_token: session.refresh_token ?? "",
    },
    session.access_token ?? "",
  );

async function endSession(session: Session | null) {
  const { end_session_endpoint } = await getConfigs();
  const fields = { client_id: URLS.KEYCLOAK_CLIENT_ID, refresh_token: session?.refresh_token ?? "" };
  // `keepalive`, because the next sign-in leaves the page.
  const { status } = await post(end_session_endpoint, fields, session?.access_token ?? "", { keepalive: true });
  if (status === 429 || status >= 500) throw new Error(`The identity server answered with status ${status}`);
}

const firstPause = 1000;
const longestPause = 60_000;

/**
 * Tells the identity server about a sign-out, and retries until it can be reached. Only this function still holds the
 * tokens.
 */
export async function endAtServer(session: Session | null) {
  for (let pause = firstPause; ; pause = Math.min(2 * pause, longestPause)) {
    try {
      return await endSession(session);
    } catch (error) {
      logger.error("[User]", "User Session: Logout", error);
    }
    await sleep(pause);
  }
}
