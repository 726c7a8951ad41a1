import { deepEqual, ok } from "node:assert/strict";
import { test } from "node:test";
import { findBarriersIn } from "../barriers.ts";
import { visit } from "../preview.ts";
import { createRandom } from "../random.ts";
import { startAs } from "../startAs.ts";
import { waitForWayOn } from "../waysOn.ts";

const { open, control } = visit();

/** Another one takes another walk: `SEED=7 node --test journeys/connection/*`. */
const seed = Number(process.env.SEED ?? 12);
const STEPS = 16;

test("wherever scripts and the connection get lost, there is a way on, and all is well once they are back", async () => {
  const random = createRandom(seed);
  const walk: string[] = [];
  await control("reset", {});
  const { page } = await startAs(open, "jordan", { place: "CO" });
  const lose = {
    scripts: () => page.route("**/*.js", (route) => route.abort()),
    connection: () => page.context().setOffline(true),
  };
  const bringBack = async () => {
    await page.unrouteAll();
    await page.context().setOffline(false);
  };
  await lose.scripts();
  await page.reload();

  for (let step = 0; step < STEPS; step += 1) {
    const ways = await waitForWayOn(page);
    ok(ways.length > 0, `No way on. Seed ${seed}: ${walk.join(" > ")}`);
    const chance = random();
    if (chance < 0.15) {
      walk.push("(no scripts)");
      await lose.scripts();
    } else if (chance < 0.3) {
      walk.push("(offline)");
      await lose.connection();
    } else if (chance < 0.45) {
      walk.push("(all back)");
      await bringBack();
    }
    const way = ways[Math.floor(random() * ways.length)];
    walk.push(way.name);
    await page.touchscreen.tap(way.x, way.y);
    await page.waitForTimeout(200);
  }

  await bringBack();
  const tryAgain = page.getByRole("button", { name: "Try again" });
  await waitForWayOn(page);
  if (await tryAgain.count()) await tryAgain.last().click();
  await tryAgain.waitFor({ state: "detached" });
  ok((await waitForWayOn(page)).length > 0, `No way on at the end. Seed ${seed}: ${walk.join(" > ")}`);
});

test("tabs that were first opened without a connection show what they hold once it is back, without a press", async () => {
  await control("reset", {});
  const { page } = await startAs(open, "jordan", { place: "CO" });
  const tab = (name: string) => page.getByRole("tab", { name });
  const tryAgain = page.getByRole("button", { name: "Try again" }).filter({ visible: true });
  await tab("Home").waitFor();
  await page.context().setOffline(true);
  for (const name of ["Entries", "Promos", "Account"]) {
    await tab(name).click();
    await tryAgain.waitFor();
  }
  await page.context().setOffline(false);
  await page.getByText("Transaction history").waitFor();
  await tab("Entries").click();
  await page.getByText("3-Pick Lineup").first().waitFor();
  await tab("Promos").click();
  await tryAgain.waitFor({ state: "detached" });
});

/** What a start loads: the scripts that the page names, and those that the first screen comes with. */
const firstScripts = ["__expo-metro-runtime-*", "index-*", "PickemTabsNavigator-*", "*"];

for (const script of firstScripts) {
  test(`the app starts though ${script}.js gets lost, and offers another try when it stays away`, async () => {
    await control("reset", {});
    const { page } = await startAs(open, "jordan", { place: "CO" });
    const home = page.getByRole("tab", { name: "Home" });
    const tryAgain = page.getByRole("button", { name: "Try again" });
    await home.waitFor();

    const lost = new Set<string>();
    await page.route(`**/${script}.js`, (route) => {
      const isKnown = lost.has(route.request().url());
      lost.add(route.request().url());
      return isKnown ? route.continue() : route.abort();
    });
    await page.reload();
    await home.waitFor();
    ok(lost.size > 0);

    await page.unrouteAll();
    await page.route(`**/${script}.js`, (route) => route.abort());
    await page.reload();
    await tryAgain.waitFor();
    deepEqual(await findBarriersIn(page.mainFrame()), []);
    await page.unrouteAll();
    await tryAgain.click();
    await home.waitFor();
  });
}
