import { deepEqual } from "node:assert/strict";
import { test } from "node:test";
import type { Page } from "playwright-core";
import { openLink } from "../actions.ts";
import { finger, visit } from "../preview.ts";
import { startAs } from "../startAs.ts";

const { open, control } = visit();

/** Lists draw only what fits, and odd records may take the place of others. */
const tall = { ...finger, viewport: { width: 390, height: 4000 } };

/** The way to a list: a link, what to press from there, and a text of the list. */
type Screen = [link: string, presses: [role: "button" | "tab", name: string | RegExp][], text: string | RegExp];

/** By a player who has something in these lists. */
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

/** Of the screen in front. The home behind it shows another of the ready-made bets at each start. */
const readLines = (page: Page) =>
  page.getByRole("main").locator("[dir=auto]:not([inert] *)").filter({ visible: true }).allInnerTexts();

/** Which of these lines don't show, nor come within five seconds. */
async function findLost(page: Page, lines: string[] = []) {
  let lost = lines;
  for (let looks = 0; looks < 50 && lost.length; looks += 1) {
    if (looks) await page.waitForTimeout(100);
    const shown = await readLines(page);
    lost = lines.filter((line) => !shown.includes(line));
  }
  return lost;
}

for (const [username, shown] of Object.entries(screens))
  test(`no screen of ${username} loses anything by what is odd in a list`, { timeout: 120_000 }, async () => {
    await control("reset", {});
    await control("clock", { running: false });
    const ledger = await control("ledger");
    const { page } = await startAs(open, username, { place: "NJ" }, tall);
    await page.getByRole("tab").first().waitFor();
    const before: string[][] = [];
    for (const screen of shown) {
      await show(page, screen);
      let lines = await readLines(page);
      // What still moves, or leaves with the former screen, doesn't belong to the list.
      for (let looks = 0; looks < 4; looks += 1) {
        await page.waitForTimeout(500);
        const later = await readLines(page);
        lines = lines.filter((line) => later.includes(line));
      }
      before.push(lines);
    }

    await control("switches", { "answers.lists": "with odd ones" });
    await page.reload();
    await page.getByRole("tab").first().waitFor();
    for (const [index, screen] of shown.entries()) {
      await show(page, screen);
      deepEqual(await findLost(page, before[index]), [], screen[0]);
      const isUnreadable = (line: string) => /NaN|undefined|\bnull\b/.test(line);
      deepEqual((await readLines(page)).filter(isUnreadable), []);
    }
    deepEqual(await control("ledger"), ledger);
  });
