import assert from "node:assert/strict";
import { globSync, readFileSync } from "node:fs";
import { test } from "node:test";
import { clock } from "../../local-backend/core/clock.ts";
import { startPhone } from "./phone.ts";

type Phone = Awaited<ReturnType<typeof startPhone>>;
/** A link and the buttons to press then. */
type Way = string[];

/** To screens where something is open that takes the key, or where much can be lost. */
const openThings: Way[] = [
  ["sbk/home", "Winner, ", "View Bets", "Wager"],
  ["sbk/home", "View Bets", "Balance"],
  ["picks/home", "Search for players"],
  ["picks/league/NFL/players", "See more"],
  ["picks/entry-amount"],
  ["account/state-selector", "State"],
  ["account/transaction-history"],
  ["picks/entry"], // a link without its entry
  ["deposit", "+$25", "Choose Deposit Method"],
];

/** Every path that opens a screen. */
const links = globSync("src/**/*Routes.ts").flatMap((file) =>
  Array.from(readFileSync(file, "utf8").matchAll(/(?:link|path): "([^"]+)"/g), ([, path = ""]) =>
    path.replace(":league", "NFL").replace(/\/:\w+\?/, ""),
  ),
);

/** They lead to the same screens from everywhere, or out of the account. */
const isElsewhere = (name: string) =>
  /^(Home|Entries|Bets|Promos|Earn|Back|Close|Log out|Fantasy|Sportsbook|.*Account$)/.test(name);

/** Time runs ahead where nothing happens, for longer than a connection or a token lasts. */
const isOfLongSilence = (fault: string) => /The access token has expired|onIdleTimerExpire/.test(fault);

/** Without numbers, which change by themselves. */
const plain = (text: string) => text.replace(/[\d$.,:+−-]+/g, "#");

function findButtons(screen: string) {
  const names = Array.from(screen.matchAll(/\[([^\]]+)\](?! disabled)/g), ([, name = ""]) => name);
  return [...new Map(names.map((name) => [plain(name), name])).values()]
    .filter((name) => !isElsewhere(name))
    .slice(0, 9);
}

async function go(phone: Phone, [link = "", ...names]: Way) {
  await phone.openLink(`kivopickem://${link}`);
  for (const name of names) await phone.press(name);
}

/** Presses the key until the app leaves the screen to the phone. Returns the screen on which a press was lost. */
async function goHome(phone: Phone) {
  phone.outside.length = 0;
  const look = async () => `${await phone.read()}\n${phone.keyboard()}`;
  for (let before = await look(); ; ) {
    await phone.back();
    if (phone.outside.length) return undefined;
    let after = await look();
    if (after === before) await phone.wait(2); // something may still have been on its way out
    after = await look();
    if (after === before) return before.split("\n").slice(0, 3).join(" / ");
    before = after;
  }
}

// `EVERYWHERE=1` opens every link and presses every button there: a quarter of an hour.
const isEverywhere = Boolean(process.env.EVERYWHERE);

test("Android's key leads to the phone's home, whatever lies under two more screens, and no press is lost", async () => {
  clock.setRunning(false);
  const start = () => startPhone({ username: "rich", place: "NJ" });
  let phone = await start();
  const faults: string[] = [];

  async function check(way: Way) {
    await go(phone, way);
    await go(phone, ["account/responsible-gaming", "Deposit limits"]);
    const lost = await goHome(phone);
    const errors = phone.faults.splice(0).flatMap(({ text }) => (isOfLongSilence(text) ? [] : text));
    const found = [...(lost ? [`lost on ${lost}`] : []), ...errors];
    faults.push(...found.map((fault) => `${way.join(" > ")}: ${fault}`));
    if (!lost) return;
    phone.stop();
    phone = await start();
  }

  for (const way of openThings) await check(way);
  for (const link of isEverywhere ? links : []) {
    await check([link]);
    await go(phone, [link]);
    for (const name of findButtons(await phone.read())) await check([link, name]);
  }
  assert.deepEqual(faults, []);
  phone.stop();
});
