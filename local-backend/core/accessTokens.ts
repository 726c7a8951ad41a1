import { createHmac, randomUUID } from "node:crypto";
import { findUser, type User } from "../world/users.ts";
import { clock } from "./clock.ts";
import { runNowAndOnReset } from "./reset.ts";
import { refuse, type ServiceRequest } from "./service.ts";
import { defineSwitch } from "./switches.ts";

/**
 * "expired", "revoked" and "both" (both codes in one response) reject the access tokens in use until new ones are issued.
 * "blocked" rejects every request that needs a user.
 */
const sessionSwitch = defineSwitch("account.session", ["valid", "expired", "revoked", "both", "blocked"]);

const accessSeconds = 30 * 60;
const refreshSeconds = 30 * 86_400;
/** How long a used refresh token stays valid, in ms: the response with the new one may have been lost. */
const REFRESH_GRACE_PERIOD = 60_000;

type Claims = {
  typ: "Bearer" | "Refresh";
  jti: string;
  sub: string;
  /** The sign-in that the token belongs to. */
  sid: string;
  exp: number;
  email?: string;
  preferred_username?: string;
  mobile_number?: string;
};

const encode = (value: object) => Buffer.from(JSON.stringify(value)).toString("base64url");
// Signed with a fixed key, so that a session outlives a restart of the back end.
const sign = (text: string) => createHmac("sha256", "local development").update(text).digest("base64url");
const header = encode({ alg: "HS256", typ: "JWT" });

function issueToken(claims: Omit<Claims, "jti" | "exp">, seconds: number) {
  const exp = Math.floor(clock.now() / 1000) + seconds;
  const content = `${header}.${encode({ ...claims, jti: randomUUID(), exp })}`;
  return `${content}.${sign(content)}`;
}

/** Returns the claims of a token that was issued here, even if it has expired. */
function readClaims(token: string, type: Claims["typ"]): Claims | undefined {
  const [head, payload = "", signature] = token.split(".");
  if (signature !== sign(`${head}.${payload}`)) return;
  const claims: Claims = JSON.parse(Buffer.from(payload, "base64url").toString());
  return claims.typ === type ? claims : undefined;
}

const hasExpired = ({ exp }: Claims) => exp * 1000 <= clock.now();

const endedSessions = new Set<string>();
/** By session: the id of the refresh token that last renewed it, and when. */
const lastRenewals = new Map<string, { tokenId: string; renewedAt: number }>();
const usedRefreshTokens = new Set<string>();
runNowAndOnReset(() => {
  endedSessions.clear();
  lastRenewals.clear();
  usedRefreshTokens.clear();
});

/** Returns the token endpoint's response to a sign-in or renewal. */
export function issueTokens(user: User, sessionId: string = randomUUID(), seconds = accessSeconds) {
  // Resets the switch, because it only rejects earlier tokens. A blocked user stays blocked.
  if (sessionSwitch.value !== "blocked") sessionSwitch.reset();
  const owner = { sub: user.id, sid: sessionId };
  const profile = { email: user.email, preferred_username: user.username, mobile_number: user.phone };
  return {
    access_token: issueToken({ typ: "Bearer", ...owner, ...profile }, seconds),
    refresh_token: issueToken({ typ: "Refresh", ...owner }, refreshSeconds),
    expires_in: seconds,
    refresh_expires_in: refreshSeconds,
  };
}

/** Short, so that long tests also renew the session. In ms. */
const TEST_SESSION_LIFETIME = 250_000;

/** Returns what the app stores for a signed-in user, for tests and scripts that skip the sign-in. */
export const createSession = (user: User, now = Date.now()) => ({
  ...issueTokens(user),
  expires_at: now + TEST_SESSION_LIFETIME,
});

/**
 * Returns an access token for tests and scripts that need a user but no sign-in. It is valid for weeks, because some of them
 * move the clock that far.
 */
export const issueAccessToken = (user: User) => issueTokens(user, undefined, refreshSeconds).access_token;

/** Whether a refresh token has been used and its grace period is over. */
function isUsedUp({ jti, sid }: Claims) {
  const lastRenewal = lastRenewals.get(sid);
  const isInGracePeriod = lastRenewal?.tokenId === jti && clock.now() < lastRenewal.renewedAt + REFRESH_GRACE_PERIOD;
  return usedRefreshTokens.has(jti) && !isInGracePeriod;
}

/** Returns new tokens, or undefined if the refresh token is invalid. */
export function renewSession(refreshToken: string) {
  const claims = readClaims(refreshToken, "Refresh");
  if (!claims || hasExpired(claims) || endedSessions.has(claims.sid) || isUsedUp(claims)) return;
  const user = findUser(claims.sub);
  if (!user || user.account === "closed") return;
  if (!usedRefreshTokens.has(claims.jti)) lastRenewals.set(claims.sid, { tokenId: claims.jti, renewedAt: clock.now() });
  usedRefreshTokens.add(claims.jti);
  return issueTokens(user, claims.sid);
}

/** Ends the session of an access token. All its tokens are rejected from then on. */
export function endSession(accessToken: string) {
  const claims = readClaims(accessToken, "Bearer");
  if (claims) endedSessions.add(claims.sid);
}

const tokenInvalid = "keycloak_token_invalid";
const sessionInvalid = "keycloak_session_invalid";

/** Returns the user of an access token, or throws a refusal with the code that the app acts on. */
export function userOfToken(token: string): User {
  const claims = readClaims(token, "Bearer");
  if (!claims) refuse(401, tokenInvalid, "The access token is missing or unknown.");
  if (sessionSwitch.value === "both") refuse(401, [tokenInvalid, sessionInvalid], "The session is over.");
  const user = findUser(claims.sub);
  if (!user || user.account === "closed" || endedSessions.has(claims.sid) || sessionSwitch.value === "revoked")
    refuse(401, sessionInvalid, "The session is over.");
  if (hasExpired(claims) || sessionSwitch.value === "expired")
    refuse(401, tokenInvalid, "The access token has expired.");
  if (user.account === "blocked" || sessionSwitch.value === "blocked")
    refuse(403, "user_account_block", "Your account is blocked.");
  return user;
}

/** Most services require "Bearer " before the token, some reject it. */
type ExpectedFormat = { authorization: "Bearer token" | "token without Bearer" };

/** Returns the user named by the `Authorization` header. */
export function userOf({ headers }: Pick<ServiceRequest, "headers">, { authorization }: ExpectedFormat): User {
  const value = headers.authorization ?? "";
  const hasBearer = value.startsWith("Bearer ");
  if (authorization === "Bearer token" && !hasBearer)
    refuse(401, tokenInvalid, 'Authorization must be "Bearer " and the token.');
  if (authorization === "token without Bearer" && hasBearer)
    refuse(401, tokenInvalid, "Authorization must be the token alone.");
  return userOfToken(hasBearer ? value.slice("Bearer ".length) : value);
}
