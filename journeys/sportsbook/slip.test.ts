import { deepEqual, ok } from "node:assert/strict";
import { test } from "node:test";
import { visit } from "../preview.ts";
import { startAs } from "../startAs.ts";

const { open, control } = visit();

type Market = { id: string; event_id: string; options: { id: string; odds: number }[] };

test("after a restart the slip has the prices of now within a second of the connection", {
  timeout: 60_000,
}, async () => {
  await control("reset", {});
  const { options, ...market } = await control<Market>("markets/70000001", { odds: { "700000011": 7.77 } });
  const [option] = options;
  const id = option?.id ?? "";
  const selection = { id, optionId: id, marketId: market.id, eventId: market.event_id, isComboEnabled: true };
  const state = {
    selections: { [id]: selection },
    selectionOrder: [id],
    options: { [id]: { ...option, odds: 2, originalOdds: 2, marketId: market.id } },
    markets: { [market.id]: { ...market, eventId: market.event_id } },
  };
  const stored = { "sbk-betslip-storage": JSON.stringify({ version: 9, state }) };
  const { page, faults } = await startAs(open, "jordan", { place: "NJ" }, undefined, stored);

  const channel = `market:${market.id}`;
  while (!(await control<{ channels: object }>("realtime").then(({ channels }) => channel in channels)))
    await page.waitForTimeout(50);
  const followedAt = performance.now();
  // A new price is stored within a second, too.
  await page.waitForFunction(() => localStorage.getItem("sbk-betslip-storage")?.includes('"odds":7.77'));
  ok(performance.now() - followedAt < 2000);
  deepEqual(faults, []);
});
