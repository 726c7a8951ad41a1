import { deepEqual, ok } from "node:assert/strict";
import { readdirSync, readFileSync } from "node:fs";
import { test } from "node:test";
import { findBarriersIn } from "../barriers.ts";
import { mouse, visit } from "../preview.ts";
import { pickMarkets, storeSlip } from "../sportsbook/storedSlip.ts";
import { startAs } from "../startAs.ts";

const { open } = visit();

test("the index loads every file of stories", () => {
  const index = readFileSync("src/stories/storyIndex.ts", "utf8");
  for (const path of readdirSync("src/stories", { recursive: true, encoding: "utf8" })) {
    const [file, ending] = path.split(/(?<=\.stories)\./);
    if (ending) ok(index.includes(`import("./${file}")`), `src/stories/storyIndex.ts doesn't load ${file}.`);
  }
});

/** STORY=Components/Button walks only the titles that begin so. */
const { STORY = "" } = process.env;

/** Stories show every state in the brand's colours; where they can't be read, the screens tell. */
const rules = { "color-contrast": { enabled: false } };

test("every story draws without an error, a warning or a barrier, and what is stored stays as it was", {
  timeout: 300_000,
}, async () => {
  const { page, faults } = await startAs(open, undefined, {}, mouse, storeSlip(pickMarkets(1)));
  await page.getByRole("button").first().waitFor();
  await page.goto("/stories?gallery"); // at its own address the app would look for the phone's place and store it
  const stored = () => page.evaluate(() => ({ ...localStorage }));
  const storedBefore = await stored();
  page.on("console", (message) => {
    if (message.type() === "warning") faults.push(message.text());
  });
  const faulty: Record<string, string[]> = {};
  const draw = async (address: string) => {
    await page.locator(`nav a[href="?gallery=${address}"]`).click();
    const drawn = page.frameLocator("iframe").locator(`[role=main][aria-label^="${address}"]`);
    await drawn.waitFor({ timeout: 10_000 }).catch(() => faults.push("It isn't drawn."));
    const [, stage] = page.frames();
    if (stage) faults.push(...(await findBarriersIn(stage, rules)));
    if (faults.length > 0) faulty[address] = faults.splice(0);
  };

  const links = page.locator(`nav a[href^="?gallery=${STORY}"][href*="/"]`);
  const listed = () => links.evaluateAll((all) => all.map((link) => link.getAttribute("href")?.slice(9) ?? ""));
  await links.first().waitFor();
  const titles = await listed();
  for (const title of titles) {
    await draw(title);
    const isOwn = (address: string) => address.slice(0, address.lastIndexOf("/")) === title;
    for (const address of await listed()) {
      if (isOwn(address) && !titles.includes(address)) await draw(address);
    }
  }
  deepEqual(faulty, {});
  deepEqual(await stored(), storedBefore);
});
