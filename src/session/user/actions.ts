import { otherPages } from "../../device/otherTabs/otherTabs";
import { CONSTANTS } from "../../foundation/config/constants";
import { logger } from "../../foundation/logging/logger";
import { setCookie } from "../../foundation/storage/cookies";
import { clearUserData } from "../../foundation/stores/userData";
import type { Session } from "../../foundation/user";
import { isStillStored, takeNewerSession } from "./followOtherPages";
import { readClaims } from "./parts/claims";
import { endAtServer, exchangeCode, exchangeRefreshToken, getConfigs } from "./parts/identityServer";
import { signOutSteps, takeStep } from "./sessionSteps";
import { clearStoredUser, clearStoredUserForNext, readStoredUser, storeOwner, whenStored } from "./storedUser";
import { changeUser, user } from "./user";

/** The `sub` that the app's stores and caches belong to. It outlives the session: a lost one may be taken up again. */
let owner: string | undefined;

/** Counts sign-ins and sign-outs. An answer that was asked for before one of them no longer counts. */
let turns = 0;
let refreshing: Promise<Session | null> | undefined;
let signingOut: Promise<void> | undefined;

function startTurn() {
  turns++;
  refreshing = undefined;
}

let running = 0;

async function whileLoading<Result>(run: () => Promise<Result>) {
  running++;
  changeUser({ loading: true });
  try {
    return await run();
  } finally {
    running--;
    changeUser({ loading: running > 0 });
  }
}

const writeTokenCookie = (token: string, maxAgeSeconds: number) =>
  setCookie("access_token", token, maxAgeSeconds, CONSTANTS.WEB_COOKIE_DOMAIN, "None");

/** Leaves nothing of the former user: not in memory, not on the device, not in the page's cookies. */
function forgetUser(clearStored: () => Promise<void>) {
  owner = undefined;
  changeUser({ session: null, profile: {} });
  writeTokenCookie("", 0);
  void clearStored();
  clearUserData();
}

/** Puts a token answer in force, all in one turn. */
function adopt(answer: Session, sub: string | undefined) {
  if (owner && sub !== owner) forgetUser(clearStoredUserForNext);
  if (sub !== owner) void storeOwner(sub);
  owner = sub;
  void user._saveSession(answer);
  actions.loadProfile(answer);
}

/** One tab at a time asks for a new session. The others find it stored when their turn comes. */
const takeTurn = (work: () => Promise<void>) => otherPages.takeTurn("session", work, { waitsAtMost: 20_000 });

async function renew(held: Session): Promise<Session | null> {
  const turn = turns;
  const isStillHeld = async () => turn === turns && (await isStillStored(owner));

  async function exchange() {
    if (!(await isStillHeld()) || (await takeNewerSession(held))) return;
    const { token_endpoint } = await getConfigs();
    const answer = await exchangeRefreshToken(token_endpoint, held);
    if (!(await isStillHeld())) return;
    if (answer.error) {
      logger.error("[auth] User Session: Error", answer);
      void user._saveSession(null);
      // Someone who went on as a guest could have come back until now.
      if (user.guest) actions.setupGuestSession();
    } else adopt(answer, readClaims(answer).sub ?? owner);
    await whenStored();
  }

  try {
    await takeTurn(exchange);
  } catch (error) {
    logger.error("[User]", "refresh session failed.", error);
  }
  return user.session;
}

const guestWallet = { real_amount: "700", total: "700", bonus_amount: "0", free_amount: "0", real_currency: "USD" };

/** A guest plays for nothing, also one who comes to be here without having asked for it. */
const givePlayMoney = () => takeStep("setupGuestWallet", guestWallet);

async function signOut() {
  const { session } = user;
  startTurn();
  changeUser({ guest: true });
  forgetUser(clearStoredUser);
  givePlayMoney();
  void endAtServer(session);
  for (const step of signOutSteps) takeStep(step);
  await whenStored();
}

export const actions = {
  getConfigs,

  /** Takes up the stored session at the app's start. */
  async hydrate() {
    if (user.hydrated) return;
    const { session, owner: storedOwner } = await readStoredUser();
    if (user.hydrated) return;
    owner = storedOwner;
    if (session?.access_token && !session.error) {
      owner ??= readClaims(session).sub;
      if (owner !== storedOwner) void storeOwner(owner);
      user._setSession(session);
      actions.loadProfile(session);
    } else givePlayMoney();
    changeUser({ hydrated: true });
  },

  /** Gives the session, renewed first when it has expired, which ends a guest's state; null for any other guest. */
  async getSession() {
    const { session, profile } = user;
    if (!user.sessionHasExpired()) return session;
    if (user.holdsSession()) {
      logger.debug("[User]", "getSession", "Session is expired. Refresh...");
      return actions.refresh();
    }
    if (!profile.sub) actions.loadProfile();
    return session;
  },

  /**
   * Signs in with the code that the identity server's page gave. Fails unless the user is signed in afterwards: also when
   * nobody wants that any more by the time of the answer.
   */
  async authorize(code: string, registering = false, isWanted = () => true) {
    await signingOut;
    await whileLoading(async () => {
      const turn = turns;
      const answer = await exchangeCode(code, registering);
      if (answer.error) throw new Error(`The identity server refused the sign-in: ${answer.error}`);
      if (turn !== turns || !isWanted()) throw new Error("A sign-out, another sign-in or its end came first");
      startTurn();
      adopt(answer, readClaims(answer).sub);
      const { profile } = user;
      void whenStored().then(() => takeStep("rudderStackTracking", profile, registering));
    });
  },

  /** Reads who the user is from the access token. */
  loadProfile(session: Session | null = user.session) {
    const token = session?.access_token;
    if (!token) return null;
    writeTokenCookie(token, 86_400);
    changeUser({ guest: false, profile: { ...user.profile, ...readClaims(session) } });
    return user.profile;
  },

  /**
   * Renews the session that is held; whoever asks meanwhile shares the answer, since a refresh token serves once. Gives
   * null when the identity server refuses, which ends the session, and the old one when it can't be reached.
   */
  refresh(): Promise<Session | null> {
    if (!refreshing) {
      const { session } = user;
      if (!session) return Promise.resolve(null);
      const mine = renew(session).finally(() => {
        if (refreshing === mine) refreshing = undefined;
      });
      refreshing = mine;
    }
    return refreshing;
  },

  /** Signs out at once. The identity server hears of it as soon as it can be reached. */
  logout(): Promise<void> {
    signingOut ??= whileLoading(signOut).finally(() => {
      signingOut = undefined;
    });
    return signingOut;
  },

  async loadPreviousSession() {
    await actions.getSession();
    logger.debug("[User]", "loaded previous session and user info.", user.profile.sub);
    return user;
  },

  /** Goes on as a guest. A session that has only expired stays, and may still be renewed. */
  setupGuestSession() {
    if (owner && !user.session) forgetUser(clearStoredUserForNext);
    changeUser({ guest: true });
    givePlayMoney();
  },

  removeGuestSession() {
    changeUser({ guest: false });
  },
};
