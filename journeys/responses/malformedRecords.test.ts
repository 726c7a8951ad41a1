import { deepEqual } from "node:assert/strict";
import { test } from "node:test";
import type { Page } from "playwright-core";
import { openLink } from "../actions.ts";
import { finger, serveClient } from "../preview.ts";
import { startAs } from "../startAs.ts";

const { open, control } = serveClient();

/** Lists render only what fits on the screen, and this height leaves space for the added malformed records. */
const tallPhone = { ...finger, viewport: { width: 390, height: 4000 } };

/** How to open a list: a link, the buttons or tabs to press then, and a text in the list. */
type Screen = [link: string, presses: [role: "button" | "tab", name: string | RegExp][], text: string | RegExp];

/** The screens to check for each user, who has records in all of their lists. */
const screens: Record<string, Screen[]> = {
  limited: [
    ["account/deposit-limits", [], "$100"],
    ["account/entry-limits", [], "$150"],
    ["account/max-single-entry-limits", [], "$25"],
    ["account/state-limits", [], "NJ"],
  ],
  jordan: [
    ["account/transaction-history", [], /^Deposit/],
    ["account/manage-debit-cards", [], /1234/],
    ["deposit", [], /1234/],
  ],
  regular: [
    ["picks/league/NBA/projections", [], "Points"],
    ["picks/home", [["button", "View all"]], "Night shift"],
    ["picks/home", [["tab", "Entries"]], /^Perfect Play/],
  ],
  banker: [["account/account", [["button", "Withdraw from Fantasy"]], /Venmo/]],
  bettor: [
    ["sbk/home", [["button", /^Featured bets/]], "Two winners"],
    ["sbk/home", [["tab", "Bets"]], /Leg Combo/],
    [
      "sbk/home",
      [
        ["button", /^NFL \d+ Games/],
        ["tab", "Game lines"],
      ],
      /^Total points/,
    ],
  ],
};

async function show(page: Page, [link, presses, text]: Screen) {
  const inFront = page.locator(":not([inert] *)");
  await openLink(page, `kivopickem://${link}`);
  for (const [role, name] of presses) await page.getByRole(role, { name }).and(inFront).first().click();
  await page.getByText(text).and(inFront).filter({ visible: true }).first().waitFor();
  await page.waitForLoadState("networkidle");
}

/** Returns the texts of the topmost screen. Leaves out the home behind it, whose featured bets change with each start. */
const readLines = (page: Page) =>
  page.getByRole("main").locator("[dir=auto]:not([inert] *)").filter({ visible: true }).allInnerTexts();

/** Returns which of these texts don't appear within five seconds. */
async function findMissing(page: Page, lines: string[] = []) {
  let missing = lines;
  for (let tries = 0; tries < 50 && missing.length; tries += 1) {
    if (tries) await page.waitForTimeout(100);
    const shown = await readLines(page);
    missing = lines.filter((line) => !shown.includes(line));
  }
  return missing;
}

for (const [username, shown] of Object.entries(screens))
  test(`malformed records in a list don't affect the others: ${username}`, { timeout: 120_000 }, async () => {
    await control("reset", {});
    await control("clock", { running: false });
    const ledger = await control("ledger");
    const { page } = await startAs(open, username, { place: "NJ" }, tallPhone);
    await page.getByRole("tab").first().waitFor();
    const before: string[][] = [];
    for (const screen of shown) {
      await show(page, screen);
      let lines = await readLines(page);
      // Keep only the texts that stay: others belong to animations or to the previous screen.
      for (let tries = 0; tries < 4; tries += 1) {
        await page.waitForTimeout(500);
        const later = await readLines(page);
        lines = lines.filter((line) => later.includes(line));
      }
      before.push(lines);
    }

    await control("switches", { "responses.lists": "with unknown items" });
    await page.reload();
    await page.getByRole("tab").first().waitFor();
    for (const [index, screen] of shown.entries()) {
      await show(page, screen);
      deepEqual(await findMissing(page, before[index]), [], screen[0]);
      const isUnreadable = (line: string) => /NaN|undefined|\bnull\b/.test(line);
      deepEqual((await readLines(page)).filter(isUnreadable), []);
    }
    deepEqual(await control("ledger"), ledger);
  });
