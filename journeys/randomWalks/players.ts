import { deepEqual } from "node:assert/strict";
import type { Page } from "playwright-core";
import { ledger } from "../../local-backend/core/ledger.ts";
import { type RecordedRequest, recentRequests } from "../../local-backend/core/recentRequests.ts";
import { setSwitch } from "../../local-backend/core/switches.ts";
import type { User } from "../../local-backend/world/users.ts";
import { getWebView, openLink, returnToApp, returnToSplash } from "../actions.ts";
import { fillInSignIn } from "../identityForms.ts";
import { pressWithRetries } from "./operations.ts";
import { dismiss } from "./outcomes.ts";

/** The button that closes a prompt over the home after a sign-in, such as the one for biometrics. */
const closePromptButton = (page: Page) => page.getByRole("button", { name: /^Go to .* Lobby$/ });

/** Closes the prompts whenever they open. Tries again if a press misses, because they slide in. */
export const closePrompts = (page: Page) =>
  page.addLocatorHandler(closePromptButton(page), (button) => button.click({ timeout: 1000 }).catch(() => {}), {
    noWaitAfter: true,
  });

export async function signOut(page: Page) {
  await openLink(page, "kivopickem://account/account");
  await pressWithRetries(page, "Log out");
  await pressWithRetries(page, "Sign In");
}

/** Lets the session expire, so that the app opens the sign-in when the player returns to it. */
export async function loseSession(page: Page) {
  setSwitch("account.session", "expired");
  setSwitch("identity.refresh", "refused");
  await returnToApp(page);
  await page.frameLocator("iframe").getByLabel("E-mail or user name").waitFor();
  setSwitch("account.session", "valid");
  setSwitch("identity.refresh", "fine");
}

/** Lets the service end the session. The app notices that at its next request, at the latest when it starts again. */
export async function endSession(page: Page) {
  setSwitch("account.session", "revoked"); // until the next sign-in
  await returnToSplash(page);
  await pressWithRetries(page, "Sign In");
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
  await pressWithRetries(page, "Sign In");
}

const readSession = (page: Page) => page.evaluate(() => JSON.parse(localStorage.getItem("session") ?? "{}"));

/** Signs in on the open sign-in page, and waits for the home. */
export async function signIn(page: Page, { username }: User) {
  // The outcome of a bet may cover the sign-in at any moment.
  const betOutcome = page.getByRole("dialog").getByRole("button", { name: "Done" });
  await page.addLocatorHandler(betOutcome, () => betOutcome.click({ timeout: 1000 }).catch(() => {}));
  await fillInSignIn(await getWebView(page), username);
  await page.getByRole("tab").or(closePromptButton(page)).first().waitFor();
  await page.removeLocatorHandler(betOutcome);
}

/**
 * Signs in another player. Returns a function that checks that neither the phone's storage nor its requests contain
 * data of the previous player.
 */
export async function switchPlayer(page: Page, leave: typeof signOut, previous: User, next: User) {
  const previousSession = await readSession(page);
  await leave(page);
  const requestsBefore = recentRequests.length;
  await signIn(page, next);
  await page.getByRole("tab").first().click({ trial: true });

  const session = await readSession(page);
  // Before the next player's first request, the app may still read the outcome of the previous player's last operation.
  const isFromNext = ({ headers }: RecordedRequest) => `${headers.authorization}`.includes(session.access_token);
  const firstOfNext = recentRequests.findIndex((request, index) => index >= requestsBefore && isFromNext(request));
  const payments = ledger.lines.filter(({ userId }) => userId === previous.id);
  const traces = [
    previousSession.access_token,
    previousSession.refresh_token,
    previous.email,
    `"${previous.id}"`,
    ...payments.map(({ reference }) => reference),
  ];
  return async () => {
    const sent = recentRequests.slice(firstOfNext).map((request) => JSON.stringify(request));
    const stored = await page.evaluate(() => JSON.stringify([{ ...localStorage }, { ...sessionStorage }]));
    const found = [...sent, stored].filter((text) => traces.some((trace) => text.includes(trace)));
    deepEqual(found, [], `Traces of ${previous.username}`);
  };
}
