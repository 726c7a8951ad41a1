import { deepEqual, equal } from "node:assert/strict";
import { test } from "node:test";
import { openLink, pressBack } from "../actions.ts";
import { serveClient } from "../preview.ts";
import { startAs } from "../startAs.ts";

const { open, control } = serveClient();

test("after a change of state, open pages show the new state's games and prices", {
  timeout: 60_000,
}, async () => {
  await control("reset", {});
  await control("clock", { running: false });
  const { page, faults } = await startAs(open, "jordan", { place: "IA" });
  const inFront = page.locator(":not([inert] *)");
  const prices = page.getByTestId(/^odds-/).and(inFront);
  await page.getByTestId("eventCard-0-true").getByRole("button").click();
  const title = page.getByRole("heading", { name: / @ / }).and(inFront);
  const before = await title.innerText();
  await prices.first().waitFor();

  // Change the responses, because the local back end offers the same in every state.
  await page.route(/\/v3\/(events|leagues)/, async (route) => {
    const response = await route.fetch();
    equal(route.request().headers().jurisdiction, "IN");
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

  await prices.first().waitFor();
  equal(await title.innerText(), before.replace(/(\w+) @ (\w+)/, "IN$1 @ IN$2"));
  deepEqual([...new Set(await prices.allInnerTexts())], ["+200"]);
  await page.getByRole("button", { name: "Back" }).and(inFront).click();
  await prices.first().waitFor();
  deepEqual([...new Set(await prices.allInnerTexts())], ["+200"]);
  deepEqual(faults, []);
});
