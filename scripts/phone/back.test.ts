import assert from "node:assert/strict";
import { globSync, readFileSync } from "node:fs";
import { test } from "node:test";
import { clock } from "../../local-backend/core/clock.ts";
import { startPhone } from "./phone.ts";

type Phone = Awaited<ReturnType<typeof startPhone>>;
/** A link, and the names of the buttons to press from there. */
type Path = string[];

/** Paths to screens where something open handles the back key, or where much input is unsaved. */
const criticalPaths: Path[] = [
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

/** The links to the app's screens. */
const links = globSync("src/**/*Routes.ts").flatMap((file) =>
  Array.from(readFileSync(file, "utf8").matchAll(/(?:link: |path: |lobbyRoute\()"([^"]+)"/g), ([, path = ""]) =>
    path.replace(":league", "NFL").replace(/\/:\w+\?/, ""),
  ),
);

/** Whether a button leads to the same screen from everywhere, or signs out. */
const isGlobal = (name: string) =>
  /^(Home|Entries|Bets|Promos|Earn|Back|Close|Log out|Fantasy|Sportsbook|.*Account$)/.test(name);

/** Simulated time jumps ahead while the app is idle, so its tokens expire and its connections time out early. */
const isTimeout = (fault: string) => /The access token has expired|onIdleTimerExpire/.test(fault);

/** Masks numbers, because they change while the app runs. */
const maskNumbers = (text: string) => text.replace(/[\d$.,:+−-]+/g, "#");

/** Returns the names of up to nine buttons. In the text of a screen they look like "[Place bet]" or "[Place bet] disabled". */
function findButtons(screen: string) {
  const names = Array.from(screen.matchAll(/\[([^\]]+)\](?! disabled)/g), ([, name = ""]) => name);
  return [...new Map(names.map((name) => [maskNumbers(name), name])).values()]
    .filter((name) => !isGlobal(name))
    .slice(0, 9);
}

async function go(phone: Phone, [link = "", ...names]: Path) {
  await phone.openLink(`kivopickem://${link}`);
  for (const name of names) await phone.press(name);
}

/** Presses back until the phone's home screen shows. Returns the screen where a press had no effect, if any. */
async function goHome(phone: Phone) {
  phone.openedOutside.length = 0;
  const readAll = async () => `${await phone.read()}\n${phone.getKeyboardHeight()}`;
  for (let before = await readAll(); ; ) {
    await phone.back();
    const hasLeftApp = phone.openedOutside.includes("the phone's home");
    if (hasLeftApp) return undefined;
    let after = await readAll();
    if (after === before) await phone.wait(2); // something may still have been closing
    after = await readAll();
    if (after === before) return before.split("\n").slice(0, 3).join(" / ");
    before = after;
  }
}

// `EVERYWHERE=1` opens every link and presses the buttons there, which takes a quarter of an hour.
const testsAllLinks = Boolean(process.env.EVERYWHERE);

test("each press of Android's back key has an effect, until the phone's home screen shows", async () => {
  clock.setRunning(false);
  const start = () => startPhone({ username: "rich", place: "NJ" });
  let phone = await start();
  const faults: string[] = [];

  async function check(path: Path) {
    await go(phone, path);
    // Covers the path's screen. What is open there must not react to the back key until it shows again.
    await go(phone, ["account/responsible-gaming", "Deposit limits"]);
    const stuckOn = await goHome(phone);
    const errors = phone.faults.splice(0).flatMap(({ text }) => (isTimeout(text) ? [] : text));
    const found = [...(stuckOn ? [`No effect on ${stuckOn}`] : []), ...errors];
    faults.push(...found.map((fault) => `${path.join(" > ")}: ${fault}`));
    if (!stuckOn) return;
    phone.stop();
    phone = await start();
  }

  for (const path of criticalPaths) await check(path);
  for (const link of testsAllLinks ? links : []) {
    await check([link]);
    await go(phone, [link]);
    for (const name of findButtons(await phone.read())) await check([link, name]);
  }
  assert.deepEqual(faults, []);
  phone.stop();
});
