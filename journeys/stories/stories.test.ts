import { deepEqual, ok } from "node:assert/strict";
import { readdirSync, readFileSync } from "node:fs";
import { test } from "node:test";
import { findAccessibilityIssuesIn } from "../accessibility.ts";
import { mouse, serveClient } from "../preview.ts";
import { pickMarkets, storeSlip } from "../sportsbook/storedSlip.ts";
import { startAs } from "../startAs.ts";

const { open } = serveClient();

test("the index loads every file of stories", () => {
  const index = readFileSync("src/stories/storyIndex.ts", "utf8");
  for (const path of readdirSync("src/stories", { recursive: true, encoding: "utf8" })) {
    const [file, ending] = path.split(/(?<=\.stories)\./);
    if (ending) ok(index.includes(`import("./${file}")`), `src/stories/storyIndex.ts doesn't load ${file}.`);
  }
});

/** STORY=Components/Button tests only the stories whose title begins with it. */
const { STORY = "" } = process.env;

/**
 * Doesn't check the contrast, because stories also show rare states in the brand's colours. The tests of the screens
 * check it.
 */
const rules = { "color-contrast": { enabled: false } };

test("every story renders without errors, warnings or accessibility issues, and doesn't change the storage", {
  timeout: 300_000,
}, async () => {
  const { page, faults } = await startAs(open, undefined, {}, mouse, storeSlip(pickMarkets(1)));
  await page.getByRole("button").first().waitFor();
  await page.goto("/stories?gallery"); // at "/", the app would read the phone's position and store it
  const stored = () => page.evaluate(() => ({ ...localStorage }));
  const storedBefore = await stored();
  page.on("console", (message) => {
    if (message.type() === "warning") faults.push(message.text());
  });
  const faulty: Record<string, string[]> = {};
  const render = async (address: string) => {
    await page.locator(`nav a[href="?gallery=${address}"]`).click();
    const rendered = page.frameLocator("iframe").locator(`[role=main][aria-label^="${address}"]`);
    await rendered.waitFor({ timeout: 10_000 }).catch(() => faults.push("It doesn't render."));
    const [, stage] = page.frames();
    if (stage) faults.push(...(await findAccessibilityIssuesIn(stage, rules)));
    if (faults.length > 0) faulty[address] = faults.splice(0);
  };

  const links = page.locator(`nav a[href^="?gallery=${STORY}"][href*="/"]`);
  const listed = () => links.evaluateAll((all) => all.map((link) => link.getAttribute("href")?.slice(9) ?? ""));
  await links.first().waitFor();
  const titles = await listed();
  for (const title of titles) {
    await render(title);
    const isOwn = (address: string) => address.slice(0, address.lastIndexOf("/")) === title;
    for (const address of await listed()) {
      if (isOwn(address) && !titles.includes(address)) await render(address);
    }
  }
  deepEqual(faulty, {});
  deepEqual(await stored(), storedBefore);
});
