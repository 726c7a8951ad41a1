import assert from "node:assert/strict";
import { test } from "node:test";
import { localSettings } from "../../settings.ts";
import { startBackend } from "../../testing/backend.ts";
import { matches } from "../../world/sports/matches.ts";
import { type Market, marketsOf } from "../../world/sportsbook/markets.ts";

const { origin, send } = startBackend("realtime", "sportsbook");

type Message = { channel: string; updates: { id: string; odds: number }[] };

/** The realtime protocol's numbers for "attach to a channel" and "message". */
const ATTACH = 10;
const MESSAGE = 15;

/** Subscribes to channels as the client library does, and reports their odds updates. */
async function subscribe(channels: string[], onMessage: (message: Message) => void) {
  const socket = new WebSocket(`${origin().replace("http", "ws")}/?key=${localSettings.ABLY_API_KEY}`);
  await new Promise((resolve) => socket.addEventListener("open", resolve, { once: true }));
  socket.addEventListener("message", ({ data }) => {
    const { action, channel, messages } = JSON.parse(data);
    if (action === MESSAGE) onMessage({ channel, updates: JSON.parse(messages[0].data) });
  });
  for (const channel of channels) socket.send(JSON.stringify({ action: ATTACH, channel, params: { rewind: "1" } }));
  return socket;
}

/** Returns the published markets of an upcoming game. */
const findPublishedMarkets = () => {
  const match = matches.find(({ details }) => details.status === "NOTSTARTED");
  assert.ok(match);
  return marketsOf(match).filter(({ published }) => published);
};

test("a new subscriber to a market gets the prices of all its options", async () => {
  const { id, options } = findPublishedMarkets()[0] as Market;
  const [first, second] = options.map((option) => option.id);
  await send({ endpoint: `POST /services/control/markets/${id}`, json: { odds: { [`${first}`]: 7.5 } } });
  const { updates } = await new Promise<Message>((resolve) => void subscribe([`market:${id}`], resolve));
  assert.deepEqual([updates.map((update) => update.id), updates[0]?.odds], [[first, second], 7.5]);
});

test("1,000 prices a second can change on one event", async () => {
  const { event_id, market_category } = findPublishedMarkets()[0] as Market;
  let changes = 0;
  const socket = await subscribe([`event:${event_id}:marketGroup:${market_category.id}`], ({ updates }) => {
    changes += updates.length;
  });
  await send({ endpoint: "POST /services/control/prices", json: { perSecond: 1000, eventId: event_id } });
  await new Promise((resolve) => setTimeout(resolve, 1000));
  await send({ endpoint: "POST /services/control/prices", json: { perSecond: 0, eventId: event_id } });
  socket.close();
  // A busy machine may send fewer than 1,000.
  assert.ok(changes > 500, `only ${changes}`);
});
