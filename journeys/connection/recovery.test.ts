import { deepEqual, equal, ok } from "node:assert/strict";
import { test } from "node:test";
import { createRandom } from "../../local-backend/world/random.ts";
import { findAccessibilityIssuesIn } from "../accessibility.ts";
import { waitForPressables } from "../actions.ts";
import { serveClient } from "../client.ts";
import { startAs } from "../startAs.ts";

const { open, controlBackend } = serveClient();

/** Another seed leads to other random steps: `SEED=7 node --test journeys/connection/*`. */
const seed = Number(process.env.SEED ?? 12);
const STEPS = 16;

test("a user is never stuck when scripts don't load or the connection is lost, and the app recovers afterwards", async () => {
  const random = createRandom(seed);
  const steps: string[] = [];
  await controlBackend("reset", {});
  const { page } = await startAs(open, "jordan", { place: "CO" });
  const loseScripts = () => page.route("**/*.js", (route) => route.abort());
  const loseConnection = () => page.context().setOffline(true);
  const restoreAll = async () => {
    await page.unrouteAll();
    await page.context().setOffline(false);
  };
  await loseScripts();
  await page.reload();

  for (let step = 0; step < STEPS; step += 1) {
    const pressables = await waitForPressables(page);
    ok(pressables.length > 0, `The user is stuck. Seed ${seed}: ${steps.join(" > ")}`);
    const chance = random();
    if (chance < 0.15) {
      steps.push("(no scripts)");
      await loseScripts();
    } else if (chance < 0.3) {
      steps.push("(offline)");
      await loseConnection();
    } else if (chance < 0.45) {
      steps.push("(all back)");
      await restoreAll();
    }
    const pressable = pressables[Math.floor(random() * pressables.length)];
    steps.push(pressable.name);
    await page.touchscreen.tap(pressable.x, pressable.y);
    await page.waitForTimeout(200);
  }

  await restoreAll();
  const tryAgain = page.getByRole("button", { name: "Try again" });
  await waitForPressables(page);
  if (await tryAgain.count()) await tryAgain.last().click();
  await tryAgain.waitFor({ state: "detached" });
  ok((await waitForPressables(page)).length > 0, `The user is stuck at the end. Seed ${seed}: ${steps.join(" > ")}`);
});

test("tabs that were opened offline load automatically when the connection returns", async () => {
  await controlBackend("reset", {});
  const { page } = await startAs(open, "jordan", { place: "CO" });
  const tab = (name: string) => page.getByRole("tab", { name });
  const tryAgain = page.getByRole("button", { name: "Try again" }).filter({ visible: true });
  await tab("Home").waitFor();
  await page.context().setOffline(true);
  for (const name of ["Entries", "Promos", "Account"]) {
    await tab(name).click();
    await tryAgain.waitFor();
    equal(await page.getByRole("button", { name: "Back" }).filter({ visible: true }).count(), 0);
  }
  await page.context().setOffline(false);
  await page.getByText("Transaction history").waitFor();
  await tab("Entries").click();
  await page.getByText("3-Pick Lineup").first().waitFor();
  await tab("Promos").click();
  await tryAgain.waitFor({ state: "detached" });
});

/** The scripts that the app loads when it starts: two in the page's HTML, the home's, and then all together. */
const firstScripts = ["__expo-metro-runtime-*", "index-*", "PickemTabsNavigator-*", "*"];

for (const script of firstScripts) {
  test(`the app starts although loading ${script}.js fails once, and offers to try again when it keeps failing`, async () => {
    await controlBackend("reset", {});
    const { page } = await startAs(open, "jordan", { place: "CO" });
    const home = page.getByRole("tab", { name: "Home" });
    const tryAgain = page.getByRole("button", { name: "Try again" });
    await home.waitFor();

    const failedUrls = new Set<string>();
    await page.route(`**/${script}.js`, (route) => {
      const url = route.request().url();
      if (failedUrls.has(url)) return route.continue();
      failedUrls.add(url);
      return route.abort();
    });
    await page.reload();
    await home.waitFor();
    ok(failedUrls.size > 0);

    await page.unrouteAll();
    await page.route(`**/${script}.js`, (route) => route.abort());
    await page.reload();
    await tryAgain.waitFor();
    deepEqual(await findAccessibilityIssuesIn(page.mainFrame()), []);
    await page.unrouteAll();
    await tryAgain.click();
    await home.waitFor();
  });
}
