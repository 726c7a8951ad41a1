import { deepEqual, equal } from "node:assert/strict";
import { test } from "node:test";
import { firstLiveGame, inFront, openLink, pressBack } from "../actions.ts";
import { serveClient } from "../client.ts";
import { startAs } from "../startAs.ts";

const { open, controlBackend } = serveClient();

test("when the user moves to another state, open pages show that state's games and odds", {
  timeout: 120_000,
}, async () => {
  await controlBackend("reset", {});
  await controlBackend("clock", { running: false });
  const { page, errors } = await startAs(open, "jordan", { place: "IA" });
  const odds = page.getByTestId(/^odds-/).and(inFront(page));
  await firstLiveGame(page).getByRole("button").click();
  const title = page.getByRole("heading", { name: / @ / }).and(inFront(page));
  const titleBefore = await title.innerText();
  await odds.first().waitFor();

  // The local back end offers the same in every state. Change the teams' names and the odds in its responses.
  await page.route(/\/v3\/(events|leagues)/, async (route) => {
    // A page may still read something for the state that the user is leaving.
    if (route.request().headers().jurisdiction !== "IN") return route.continue();
    const response = await route.fetch();
    const body = await response.text();
    const changed = body.replace(/"short_code":"/g, "$&IN").replace(/"odds":[\d.]+/g, '"odds":3');
    await route.fulfill({ response, body: changed });
  });
  await openLink(page, "kivopickem://account/state-selector");
  await page.getByTestId("state-selector-picker-input").click();
  await page.locator("select").selectOption({ label: "Indiana" });
  // The settings close automatically, and the account shows again.
  await page.waitForFunction(() => {
    const views = window.phone?.calls("analytics").filter(({ call }) => call === "logScreenView");
    return JSON.stringify(views?.at(-1)?.parameters).includes('"Account"');
  });
  await pressBack(page);

  await odds.first().waitFor();
  equal(await title.innerText(), titleBefore.replace(/(\w+) @ (\w+)/, "IN$1 @ IN$2"));
  deepEqual([...new Set(await odds.allInnerTexts())], ["+200"]); // 3.0 in American odds
  await page.getByRole("button", { name: "Back" }).and(inFront(page)).click(); // to the home, whose games also have new odds
  await odds.first().waitFor();
  deepEqual([...new Set(await odds.allInnerTexts())], ["+200"]);

  // The next start looks the state up again. Otherwise, it would return to the one that the user has corrected.
  const lookup = page.waitForRequest("**/geocode/json*");
  await page.reload();
  await lookup;
  deepEqual(errors, []);
});
