import { deepEqual } from "node:assert/strict";
import type { Page } from "playwright-core";
import { ledger } from "../../local-backend/core/ledger.ts";
import { type SeenRequest, seenRequests } from "../../local-backend/core/requests.ts";
import { turnSwitch } from "../../local-backend/core/switches.ts";
import { type User, users } from "../../local-backend/world/users.ts";
import { fillInSignIn } from "../identityForms.ts";
import { framedPage, returnToApp } from "../startAs.ts";
import { openLink, press } from "./deeds.ts";
import { dismiss } from "./pressing.ts";

export const findUser = (name: string) => users.find(({ username }) => username === name) as User;

const toLobby = (page: Page) => page.getByRole("button", { name: /^Go to .* Lobby$/ });

/** Who has signed in is made offers, which come over the home at a moment of their own. A press on one that still moves is lost. */
export const declineOffers = (page: Page) =>
  page.addLocatorHandler(toLobby(page), (offer) => offer.click({ timeout: 1000 }).catch(() => {}), {
    noWaitAfter: true,
  });

/** The ways to leave. */
export async function signOut(page: Page) {
  await openLink(page, "account/account");
  await press(page, "Log out");
  await press(page, "Sign In");
}
export async function loseSession(page: Page) {
  turnSwitch("account.session", "expired");
  turnSwitch("identity.refresh", "refused");
  await page.evaluate(() => window.phone?.toBackground());
  await page.evaluate(() => window.phone?.toForeground());
  await page.frameLocator("iframe").getByLabel("E-mail or user name").waitFor();
  turnSwitch("account.session", "valid");
  turnSwitch("identity.refresh", "fine");
}

/** Whoever is excluded from play hears of it at the latest on return, and can only leave. */
export async function leaveExcluded(page: Page) {
  await returnToApp(page);
  const signIn = page.getByRole("button", { name: "Sign In" });
  // Whoever has read why may have left already.
  const notice = page.getByText("Your account is not currently eligible for gameplay.");
  await notice.or(signIn).first().waitFor({ state: "attached" });
  // How a payment has ended may be told over it.
  while (!(await signIn.isVisible())) await dismiss(page);
  await press(page, "Sign In");
}

const readSession = (page: Page) => page.evaluate(() => JSON.parse(localStorage.getItem("session") ?? "{}"));

/** Lets the next player sign in on the phone. Gives the check that neither it nor what it sends holds a trace of the former. */
export async function changePlayer(page: Page, leave: typeof signOut, former: User, next: User) {
  const left = await readSession(page);
  await leave(page);
  // What has become of a bet may come over the sign-in at any moment.
  const ofBet = page.getByRole("dialog").getByRole("button", { name: "Done" });
  await page.addLocatorHandler(ofBet, () => ofBet.click({ timeout: 1000 }).catch(() => {}));
  const sentBefore = seenRequests.length;
  await fillInSignIn(await framedPage(page), next.username);
  const tab = page.getByRole("tab").first();
  await tab.or(toLobby(page)).first().waitFor();
  await tab.click({ trial: true });
  await page.removeLocatorHandler(ofBet);

  const session = await readSession(page);
  // Until then the app may still learn what has become of a deed whose session was lost.
  const isNexts = ({ headers }: SeenRequest) => `${headers.authorization}`.includes(session.access_token);
  const begin = seenRequests.findIndex((request, index) => index >= sentBefore && isNexts(request));
  const references = ledger.lines.flatMap(({ userId, reference }) => (userId === former.id ? reference : []));
  const traces = [left.access_token, left.refresh_token, former.email, `"${former.id}"`, ...references];
  return async () => {
    const sent = seenRequests.slice(begin).map((request) => JSON.stringify(request));
    const stored = await page.evaluate(() => JSON.stringify([{ ...localStorage }, { ...sessionStorage }]));
    const found = [...sent, stored].filter((text) => traces.some((trace) => text.includes(trace)));
    deepEqual(found, [], `Traces of ${former.username}`);
  };
}
