import { deepEqual } from "node:assert/strict";
import { test } from "node:test";
import { serveClient } from "../client.ts";

const { open, controlBackend, readBackend } = serveClient();

type Match = { id: string; game: string; status: string };

test("a league's section updates with its games, and screen readers announce what the odds are for", {
  timeout: 120_000,
}, async () => {
  await controlBackend("reset", {});
  await controlBackend("clock", { running: false });
  const { page, errors } = await open("/?gallery=events&withoutMenu");
  const odds = page.getByTestId(/^odds-/).first();
  const optionId = (await odds.getAttribute("data-testid"))?.slice("odds-".length) ?? "";
  const marketId = optionId.slice(0, -1); // an option's id is its market's id and another digit
  // Changes the odds only because the response contains the id of the market's event.
  const { event_id } = await controlBackend<{ event_id: string }>(`markets/${marketId}`, { odds: { [optionId]: 2.5 } });
  const isSubscribed = async () => {
    const { channels } = await readBackend<{ channels: object }>("realtime");
    return Object.keys(channels).some((channel) => channel.includes("marketGroup"));
  };
  while (!(await isSubscribed())) await page.waitForTimeout(50);

  const { home_score } = await controlBackend<{ home_score: number }>(`matches/${event_id}`, {
    score: { side: "home", points: 3 },
  });
  await controlBackend(`markets/${marketId}`, { odds: { [optionId]: 7.77 } });
  const game = (await readBackend<Match[]>("matches")).find(({ id }) => id === event_id)?.game ?? "";
  const [, away, home] = /(\w+) \d+ @ (\w+)/.exec(game) ?? [];
  const winner = `Winner, ${away}, ${away} @ ${home} 7.77x`;
  await page.getByRole("button", { name: winner }).waitFor({ timeout: 5000 });
  const row = page.getByRole("button").filter({ has: page.getByTestId("homeTeamName-0") });
  await row
    .filter({ hasText: new RegExp(`${home_score}$`) })
    .first()
    .waitFor({ timeout: 5000 });

  await controlBackend(`markets/${marketId}`, { status: "SUSPENDED" });
  await page.getByRole("button", { name: `${winner} Suspended` }).waitFor({ timeout: 5000 });
  await controlBackend(`markets/${marketId}`, { published: false });
  await page.getByTestId(`odds-${optionId}`).waitFor({ state: "detached", timeout: 5000 });
  deepEqual(errors, []);
});
