import { deepEqual } from "node:assert/strict";
import type { Page } from "playwright-core";
import { ledger } from "../../local-backend/core/ledger.ts";
import { type RecordedRequest, recentRequests } from "../../local-backend/core/recentRequests.ts";
import { setSwitch } from "../../local-backend/core/switches.ts";
import { type User, users } from "../../local-backend/world/users.ts";
import { framedPage, returnToApp } from "../actions.ts";
import { fillInSignIn } from "../identityForms.ts";
import { openLink, press } from "./operations.ts";
import { dismiss } from "./outcomes.ts";

export const findUser = (name: string) => users.find(({ username }) => username === name) as User;

const toLobby = (page: Page) => page.getByRole("button", { name: /^Go to .* Lobby$/ });

/** Closes the offers that open over the home after a sign-in. Tries again if a press misses, because they slide in. */
export const declineOffers = (page: Page) =>
  page.addLocatorHandler(toLobby(page), (offer) => offer.click({ timeout: 1000 }).catch(() => {}), {
    noWaitAfter: true,
  });

export async function signOut(page: Page) {
  await openLink(page, "account/account");
  await press(page, "Log out");
  await press(page, "Sign In");
}
export async function loseSession(page: Page) {
  setSwitch("account.session", "expired");
  setSwitch("identity.refresh", "refused");
  await page.evaluate(() => window.phone?.toBackground());
  await page.evaluate(() => window.phone?.toForeground());
  await page.frameLocator("iframe").getByLabel("E-mail or user name").waitFor();
  setSwitch("account.session", "valid");
  setSwitch("identity.refresh", "fine");
}

/**
 * Signs out an excluded player. The app shows the notice of the exclusion at the latest when the player returns to the
 * app.
 */
export async function signOutExcluded(page: Page) {
  await returnToApp(page);
  const signIn = page.getByRole("button", { name: "Sign In" });
  // A player who has read the notice may be signed out already.
  const notice = page.getByText("Your account is not currently eligible for gameplay.");
  await notice.or(signIn).first().waitFor({ state: "attached" });
  // The outcome of a payment may cover the notice.
  while (!(await signIn.isVisible())) await dismiss(page);
  await press(page, "Sign In");
}

const readSession = (page: Page) => page.evaluate(() => JSON.parse(localStorage.getItem("session") ?? "{}"));

/**
 * Signs in another player. Returns a function that checks that neither the phone's storage nor its requests contain
 * data of the previous player.
 */
export async function switchPlayer(page: Page, leave: typeof signOut, previous: User, next: User) {
  const formerSession = await readSession(page);
  await leave(page);
  // The outcome of a bet may cover the sign-in at any moment.
  const betOutcome = page.getByRole("dialog").getByRole("button", { name: "Done" });
  await page.addLocatorHandler(betOutcome, () => betOutcome.click({ timeout: 1000 }).catch(() => {}));
  const sentBefore = recentRequests.length;
  await fillInSignIn(await framedPage(page), next.username);
  const tab = page.getByRole("tab").first();
  await tab.or(toLobby(page)).first().waitFor();
  await tab.click({ trial: true });
  await page.removeLocatorHandler(betOutcome);

  const session = await readSession(page);
  // Before the next player's first request, the app may still read the outcome of the previous player's last operation.
  const isFromNext = ({ headers }: RecordedRequest) => `${headers.authorization}`.includes(session.access_token);
  const begin = recentRequests.findIndex((request, index) => index >= sentBefore && isFromNext(request));
  const references = ledger.lines.flatMap(({ userId, reference }) => (userId === previous.id ? reference : []));
  const traces = [
    formerSession.access_token,
    formerSession.refresh_token,
    previous.email,
    `"${previous.id}"`,
    ...references,
  ];
  return async () => {
    const sent = recentRequests.slice(begin).map((request) => JSON.stringify(request));
    const stored = await page.evaluate(() => JSON.stringify([{ ...localStorage }, { ...sessionStorage }]));
    const found = [...sent, stored].filter((text) => traces.some((trace) => text.includes(trace)));
    deepEqual(found, [], `Traces of ${previous.username}`);
  };
}
