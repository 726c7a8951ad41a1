import { deepEqual, equal, ok } from "node:assert/strict";
import { readdirSync, readFileSync } from "node:fs";
import { test } from "node:test";
import { mouse, visit } from "../preview.ts";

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

test("every story draws without an error or a warning, and leaves the bet slip alone", {
  timeout: 300_000,
}, async () => {
  const { page, faults } = await open("/?gallery", mouse);
  const ownSlip = JSON.stringify({ state: { useKivoBucks: true }, version: 9 });
  await page.evaluate((slip) => localStorage.setItem("sbk-betslip-storage", slip), ownSlip);
  page.on("console", (message) => {
    if (message.type() === "warning") faults.push(message.text());
  });
  const stage = page.frameLocator("iframe");
  const faulty: Record<string, string[]> = {};
  const draw = async (address: string) => {
    await page.locator(`nav a[href="?gallery=${address}"]`).click();
    const drawn = stage.locator(`[role=main][aria-label^="${address}"]`);
    await drawn.waitFor({ timeout: 10_000 }).catch(() => faults.push("It isn't drawn."));
    await page.waitForTimeout(100);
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
  equal(await page.evaluate(() => localStorage.getItem("sbk-betslip-storage")), ownSlip);
});
