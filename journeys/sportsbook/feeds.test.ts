import { deepEqual, ok } from "node:assert/strict";
import { test } from "node:test";
import { visit } from "../preview.ts";
import { startAs } from "../startAs.ts";

const { open, control } = visit();

/** What the realtime service calls these requests. */
const ATTACH = 10;
const DETACH = 12;

test("each page follows only what it shows, and a closed one follows nothing", { timeout: 90_000 }, async () => {
  await control("reset", {});
  await control("clock", { running: false });
  const { page } = await startAs(open, "jordan", { place: "IA" });
  const followed = new Set<string>();
  page.on("websocket", (socket) =>
    socket.on("framesent", ({ payload }) => {
      const { action, channel } = JSON.parse(String(payload));
      if (action === ATTACH) followed.add(channel);
      if (action === DETACH) followed.delete(channel);
    }),
  );
  await page.reload();

  /** The channels of games and leagues, once nothing has changed for a second. */
  const settled = async () => {
    for (let last = ""; ; last = [...followed].join()) {
      await page.waitForTimeout(1000);
      if (followed.size > 0 && last === [...followed].join()) break;
    }
    return [...followed].filter((channel) => /^(?:event|league):/.test(channel)).sort();
  };
  const inFront = page.locator(":not([inert] *)");
  const goBack = () => page.getByRole("button", { name: "Back" }).and(inFront).click();

  await page
    .getByRole("button", { name: /^Winner, / })
    .first()
    .waitFor();
  const ofLobby = await settled();
  ok(ofLobby.length > 2);

  await page.getByRole("button", { name: /^NBA \d+ Games/ }).click();
  await page.getByRole("tab", { name: "Game lines", exact: true }).click();
  const game = page
    .getByTestId(/^homeTeamName-/)
    .and(inFront)
    .nth(1);
  await game.waitFor();
  const ofLeague = await settled();
  deepEqual(ofLeague, ["league:34230", "league:34230:marketGroup:7"]);

  await game.click();
  await page.getByRole("tab", { name: "Player props", exact: true }).and(inFront).click();
  await page.getByRole("heading", { name: / @ / }).waitFor();
  const ofGame = await settled();
  deepEqual(
    ofGame.map((channel) => channel.replace(/\d{5,}/, "…")),
    ["event:…", "event:…:marketGroup:9"],
  );

  await goBack();
  await game.waitFor();
  deepEqual(await settled(), ofLeague);
  await goBack();
  deepEqual(await settled(), ofLobby);
});
