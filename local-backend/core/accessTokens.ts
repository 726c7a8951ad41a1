import { createHmac } from "node:crypto";
import { findUser, type User } from "../world/users.ts";
import { clock } from "./clock.ts";
import { onReset } from "./onReset.ts";
import { type Call, refuse } from "./service.ts";
import { defineSwitch } from "./switches.ts";

/**
 * "expired" refuses the tokens in use until new ones are issued, "revoked" and "both" likewise until the next sign-in;
 * "blocked" refuses everything that needs a user.
 */
const sessionSwitch = defineSwitch("account.session", ["valid", "expired", "revoked", "both", "blocked"]);

export const accessTokenSeconds = 300;

type Claims = {
  sub: string;
  email: string;
  preferred_username: string;
  mobile_number: string;
  /** The sign-in that the token belongs to. */
  sid: string;
  exp: number;
};

const encode = (value: object) => Buffer.from(JSON.stringify(value)).toString("base64url");
// Signed with a fixed key, so that a session outlives a restart of the back end.
const sign = (text: string) => createHmac("sha256", "local development").update(text).digest("base64url");
const header = encode({ alg: "HS256", typ: "JWT" });

const endedSessions = new Set<string>();
onReset(() => endedSessions.clear());

export const endSession = (sessionId: string) => {
  endedSessions.add(sessionId);
};

export const hasEnded = (sessionId: string) => endedSessions.has(sessionId);

export function issueAccessToken(user: User, sessionId = `session-${user.id}`) {
  if (sessionSwitch.value !== "blocked") sessionSwitch.take();
  const claims: Claims = {
    sub: user.id,
    email: user.email,
    preferred_username: user.username,
    mobile_number: user.phone,
    sid: sessionId,
    exp: Math.floor(clock.now() / 1000) + accessTokenSeconds,
  };
  const content = `${header}.${encode(claims)}`;
  return `${content}.${sign(content)}`;
}

/** The claims of a token that was issued here, also when it has expired. */
export function readAccessToken(token: string): Claims | undefined {
  const [head, payload = "", signature] = token.split(".");
  if (signature !== sign(`${head}.${payload}`)) return;
  return JSON.parse(Buffer.from(payload, "base64url").toString());
}

const tokenInvalid = "keycloak_token_invalid";
const sessionInvalid = "keycloak_session_invalid";

/** The user of an access token, or a refusal with the code that tells the app what to do about it. */
export function userOfToken(token: string): User {
  const claims = readAccessToken(token);
  if (!claims) refuse(401, tokenInvalid, "The access token is missing or unknown.");
  if (sessionSwitch.value === "both") refuse(401, [tokenInvalid, sessionInvalid], "The session is over.");
  const user = findUser(claims.sub);
  if (!user || user.account === "closed" || hasEnded(claims.sid) || sessionSwitch.value === "revoked")
    refuse(401, sessionInvalid, "The session is over.");
  if (claims.exp * 1000 <= clock.now() || sessionSwitch.value === "expired")
    refuse(401, tokenInvalid, "The access token has expired.");
  if (user.account === "blocked" || sessionSwitch.value === "blocked")
    refuse(403, "user_account_block", "Your account is blocked.");
  return user;
}

/** Most services want "Bearer " before the token, some refuse it; "any" takes both. */
export type TokenForm = "bearer" | "bare" | "any";

/** The user who makes a call, by its `Authorization` header. */
export function userOf({ headers }: Pick<Call, "headers">, form: TokenForm = "any"): User {
  const value = headers.authorization ?? "";
  const isBearer = value.startsWith("Bearer ");
  if ((form === "bearer" && !isBearer) || (form === "bare" && isBearer))
    refuse(
      401,
      tokenInvalid,
      `The Authorization header must be ${isBearer ? "the token alone" : '"Bearer " and a token'}.`,
    );
  return userOfToken(isBearer ? value.slice("Bearer ".length) : value);
}
