import { deepEqual } from "node:assert/strict";
import { test } from "node:test";
import type { Page } from "playwright-core";
import { inFront, openLink } from "../actions.ts";
import { mobile, serveClient } from "../client.ts";
import { startAs } from "../startAs.ts";

const { open, controlBackend, readBackend } = serveClient();

/** Lists render only what fits on the screen, and this height leaves space for the added malformed records. */
const tallPhone = { ...mobile, viewport: { width: 390, height: 4000 } };

/** A screen with a list. Opens by the link, and then by pressing the button and the tab, if any. */
type Screen = { link: string; button?: string | RegExp; tab?: string; textInList: string | RegExp };

/** The screens to check for each user, who has records in all of their lists. */
const screensByUser: Record<string, Screen[]> = {
  limited: [
    { link: "account/deposit-limits", textInList: "$100" },
    { link: "account/entry-limits", textInList: "$150" },
    { link: "account/max-single-entry-limits", textInList: "$25" },
    { link: "account/state-limits", textInList: "NJ" },
  ],
  jordan: [
    { link: "account/transaction-history", textInList: /^Deposit/ },
    { link: "account/manage-debit-cards", textInList: /1234/ },
    { link: "deposit", textInList: /1234/ },
  ],
  regular: [
    { link: "picks/league/NBA/projections", textInList: "Points" },
    { link: "picks/home", button: "View all", textInList: "Night shift" },
    { link: "picks/home", tab: "Entries", textInList: /^Perfect Play/ },
  ],
  banker: [{ link: "account/account", button: "Withdraw from Fantasy", textInList: /Venmo/ }],
  bettor: [
    { link: "sbk/home", button: /^Featured bets/, textInList: "Two winners" },
    { link: "sbk/home", tab: "Bets", textInList: /Leg Combo/ },
    { link: "sbk/home", button: /^NFL \d+ Games/, tab: "Game lines", textInList: /^Total points/ },
  ],
};

async function openScreen(page: Page, { link, button, tab, textInList }: Screen) {
  const press = (role: "button" | "tab", name: string | RegExp) =>
    page.getByRole(role, { name }).and(inFront(page)).first().click();
  await openLink(page, `kivopickem://${link}`);
  if (button) await press("button", button);
  if (tab) await press("tab", tab);
  await page.getByText(textInList).and(inFront(page)).filter({ visible: true }).first().waitFor();
  await page.waitForLoadState("networkidle");
}

/** Returns the texts of the topmost screen. Leaves out the home behind it, whose featured bets change with each start. */
const readTexts = (page: Page) =>
  page.getByRole("main").locator("[dir=auto]:not([inert] *)").filter({ visible: true }).allInnerTexts();

/** Returns which of these texts don't appear within five seconds. */
async function findMissing(page: Page, expected: string[] = []) {
  let missing = expected;
  for (let tries = 0; tries < 50 && missing.length; tries += 1) {
    if (tries) await page.waitForTimeout(100);
    const shown = await readTexts(page);
    missing = expected.filter((text) => !shown.includes(text));
  }
  return missing;
}

for (const [username, screens] of Object.entries(screensByUser))
  test(`malformed records in a list don't affect the others: ${username}`, { timeout: 120_000 }, async () => {
    await controlBackend("reset", {});
    await controlBackend("clock", { running: false });
    const ledger = await readBackend("ledger");
    const { page } = await startAs(open, username, { place: "NJ", device: tallPhone });
    await page.getByRole("tab").first().waitFor();
    /** The texts of each screen, in the same order. */
    const textsBefore: string[][] = [];
    for (const screen of screens) {
      await openScreen(page, screen);
      let texts = await readTexts(page);
      // Keep only the texts that stay: others belong to animations or to the previous screen.
      for (let tries = 0; tries < 4; tries += 1) {
        await page.waitForTimeout(500);
        const later = await readTexts(page);
        texts = texts.filter((text) => later.includes(text));
      }
      textsBefore.push(texts);
    }

    await controlBackend("switches", { "responses.lists": "with unknown items" });
    await page.reload();
    await page.getByRole("tab").first().waitFor();
    for (const [index, screen] of screens.entries()) {
      await openScreen(page, screen);
      deepEqual(await findMissing(page, textsBefore[index]), [], screen.link);
      const isUnreadable = (text: string) => /NaN|undefined|\bnull\b/.test(text);
      deepEqual((await readTexts(page)).filter(isUnreadable), []);
    }
    deepEqual(await readBackend("ledger"), ledger);
  });
