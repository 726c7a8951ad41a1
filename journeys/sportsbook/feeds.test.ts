import { deepEqual, ok } from "node:assert/strict";
import { test } from "node:test";
import { inFront } from "../actions.ts";
import { serveClient } from "../client.ts";
import { startAs } from "../startAs.ts";

const { open, controlBackend } = serveClient();

/** The realtime service's codes for subscribing to a channel and unsubscribing. */
const ATTACH = 10;
const DETACH = 12;

test("each page subscribes only to what it shows, and unsubscribes when it closes", { timeout: 90_000 }, async () => {
  await controlBackend("reset", {});
  await controlBackend("clock", { running: false });
  const { page } = await startAs(open, "jordan", { place: "IA" });
  const subscribed = new Set<string>();
  page.on("websocket", (socket) =>
    socket.on("framesent", ({ payload }) => {
      const { action, channel } = JSON.parse(String(payload));
      if (action === ATTACH) subscribed.add(channel);
      if (action === DETACH) subscribed.delete(channel);
    }),
  );
  await page.reload();

  /** Returns the subscribed channels of games and leagues, once they haven't changed for a second. */
  const readChannels = async () => {
    let previous = "";
    let current = "";
    do {
      previous = current;
      await page.waitForTimeout(1000);
      current = [...subscribed].join();
    } while (subscribed.size === 0 || current !== previous);
    return [...subscribed].filter((channel) => /^(?:event|league):/.test(channel)).sort();
  };
  const goBack = () => page.getByRole("button", { name: "Back" }).and(inFront(page)).click();

  await page
    .getByRole("button", { name: /^Winner, / })
    .first()
    .waitFor();
  const lobbyChannels = await readChannels();
  ok(lobbyChannels.length > 2);

  await page.getByRole("button", { name: /^NBA \d+ Games/ }).click();
  await page.getByRole("tab", { name: "Game lines", exact: true }).click();
  const game = page
    .getByTestId(/^homeTeamName-/)
    .and(inFront(page))
    .nth(1);
  await game.waitFor();
  const leagueChannels = await readChannels();
  deepEqual(leagueChannels, ["league:34230", "league:34230:marketGroup:7"]);

  await game.click();
  await page.getByRole("tab", { name: "Player props", exact: true }).and(inFront(page)).click();
  await page.getByRole("heading", { name: / @ / }).waitFor();
  const gameChannels = await readChannels();
  deepEqual(
    gameChannels.map((channel) => channel.replace(/\d{5,}/, "…")),
    ["event:…", "event:…:marketGroup:9"],
  );

  await goBack();
  await game.waitFor();
  deepEqual(await readChannels(), leagueChannels);
  await goBack();
  deepEqual(await readChannels(), lobbyChannels);
});
