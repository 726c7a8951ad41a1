import { deepEqual, equal, match } from "node:assert/strict";
import { test } from "node:test";
import { serveClient } from "../preview.ts";

const { open, control } = serveClient();

type Match = { id: string; game: string; status: string };

test("the newest score shows, in whatever order the updates arrive", { timeout: 60_000 }, async () => {
  await control("reset", {});
  await control("clock", { running: false });
  const matches = await control<Match[]>("matches");
  const { page, faults } = await open("/?gallery=scoreBoards&alone");
  const board = page.getByTestId(/^board-/).first();
  const id = (await board.getAttribute("data-testid"))?.slice("board-".length);
  equal(matches.find((played) => played.id === id)?.status, "LIVE");

  // Delay the response with the event's old score until the updates have arrived.
  let sendResponse = () => {};
  const delay = new Promise<void>((resolve) => {
    sendResponse = resolve;
  });
  await page.route(`**/events/${id}`, async (route) => {
    const response = await route.fetch();
    await delay;
    await route.fulfill({ response });
  });
  const eventRequest = page.waitForRequest(`**/events/${id}`);
  await page.reload();
  await eventRequest;
  const title = page.getByTestId(`card-${id}`).getByTestId("betCardEventDetails");
  const isSubscribed = async () => `event:${id}` in (await control<{ channels: object }>("realtime")).channels;
  while (!(await isSubscribed())) await page.waitForTimeout(50);

  const score = (points: number) =>
    control<{ home_score: number }>(`matches/${id}`, { score: { side: "home", points } });
  for (const feed of ["in order", "doubled", "out of order"]) {
    await control("switches", { "sportsbook.feed": feed });
    await score(2);
    const newest = new RegExp(`\\b${(await score(3)).home_score}$`);
    await title.filter({ hasText: newest }).waitFor({ timeout: 5000 });
    // A late update must not bring back an old score.
    await page.waitForTimeout(700);
    match(await title.innerText(), newest, feed);
    match(await board.innerText(), newest, feed);
  }

  const shown = await board.innerText();
  const answered = page.waitForResponse(`**/events/${id}`);
  sendResponse();
  await answered;
  await page.waitForTimeout(700);
  equal(await board.innerText(), shown, "the late response brings back an old score");
  deepEqual(faults, []);
});
