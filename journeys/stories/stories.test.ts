import { deepEqual, ok } from "node:assert/strict";
import { readdirSync, readFileSync } from "node:fs";
import { test } from "node:test";
import { findAccessibilityIssuesIn } from "../accessibility.ts";
import { desktop, serveClient } from "../client.ts";
import { createSlipStorage, pickMarkets } from "../sportsbook/storedSlip.ts";
import { startSignedOut } from "../startAs.ts";

const { open } = serveClient();

test("the index loads every file of stories", () => {
  const index = readFileSync("src/stories/storyIndex.ts", "utf8");
  const files = readdirSync("src/stories", { recursive: true, encoding: "utf8" });
  for (const file of files.filter((path) => path.includes(".stories."))) {
    const [moduleName] = file.split(/(?<=\.stories)\./);
    ok(index.includes(`import("./${moduleName}")`), `src/stories/storyIndex.ts doesn't load ${file}.`);
  }
});

/** STORY=Components/Button tests only the stories whose title begins with it. */
const { STORY = "" } = process.env;

/** Stories also show rare states in the brand's colours. The tests of the screens check the contrast. */
const withoutContrast = { "color-contrast": { enabled: false } };

test("every story renders without errors, warnings or accessibility issues, and doesn't change the storage", {
  timeout: 600_000,
}, async () => {
  const { page, errors } = await startSignedOut(open, {
    device: desktop,
    // A slip that no story may change.
    storage: createSlipStorage(pickMarkets({ countsPerGame: [1] })),
  });
  await page.getByRole("button").first().waitFor();
  await page.goto("/stories?gallery"); // at "/", the app would read the phone's position and store it
  const readStorage = async () => {
    const storage: Record<string, string> = await page.evaluate(() => ({ ...localStorage }));
    const slip = JSON.parse(storage["sbk-betslip-storage"] ?? "{}");
    // Only its selections are compared: the first story that reads the slip stores it in the current version.
    return { ...storage, "sbk-betslip-storage": slip.state?.selections };
  };
  const storageBefore = await readStorage();
  page.on("console", (message) => {
    if (message.type() === "warning") errors.push(message.text());
  });
  const errorsByStory: Record<string, string[]> = {};
  const render = async (path: string) => {
    await page.locator(`nav a[href="?gallery=${path}"]`).click();
    const rendered = page.frameLocator("iframe").locator(`[role=main][aria-label^="${path}"]`);
    await rendered.waitFor({ timeout: 10_000 }).catch(() => errors.push("It doesn't render."));
    const [, storyFrame] = page.frames();
    if (storyFrame) errors.push(...(await findAccessibilityIssuesIn(storyFrame, withoutContrast)));
    if (errors.length > 0) errorsByStory[path] = errors.splice(0);
  };

  // Only the paths of stories have a slash. The gallery also lists sections, such as "colors".
  const links = page.locator(`nav a[href^="?gallery=${STORY}"][href*="/"]`);
  const readPaths = () =>
    links.evaluateAll((all) => all.map((link) => link.getAttribute("href")?.slice("?gallery=".length) ?? ""));
  await links.first().waitFor();
  // At first, the catalogue lists only titles, such as "Components/Button". An open title also lists its stories.
  const titles = await readPaths();
  for (const title of titles) {
    await render(title);
    const isStoryOfTitle = (path: string) => path.slice(0, path.lastIndexOf("/")) === title;
    for (const path of await readPaths()) {
      if (isStoryOfTitle(path) && !titles.includes(path)) await render(path);
    }
  }
  deepEqual(errorsByStory, {});
  deepEqual(await readStorage(), storageBefore);
});
