import { equal, notEqual, ok } from "node:assert/strict";
import type { visit } from "../preview.ts";
import { createChance } from "../random.ts";
import { startAs } from "../startAs.ts";
import { waitForWayOn } from "../waysOn.ts";
import { type Deed, deeds, openWallet, type WalletLabel, wallets } from "./deeds.ts";
import { bars, openBooks } from "./laws.ts";
import { changePlayer, findUser, leaveExcluded, loseSession, signOut } from "./players.ts";
import { dismiss, hear, passTime, pressFor } from "./pressing.ts";

const STEPS = 6;

/** What can happen to the request that counts, by how often it does. */
const fates = Object.entries({
  fine: 3,
  refused: 2,
  late: 1,
  "lost before": 2,
  "lost after": 2,
  "closed before": 1,
  "502 before": 1,
  "502 after": 2,
  "silent before": 1,
  "silent after": 1,
}).flatMap(([fate, times]) => Array<string>(times).fill(fate));

/** What the app asks to learn how something has ended. */
const lookups = {
  "wallet.history": ["fine", "refused"],
  "fantasy.listEntries": ["fine", "broken"],
  "fantasy.getEntry": ["fine", "broken"],
};

const calm = Object.fromEntries(
  [...Object.values(deeds).map(({ request }) => request), ...Object.keys(lookups)].map((name) => [name, "fine"]),
);

/**
 * Two players take turns on one phone and move money, while answers get lost, are refused or late, the connection breaks off
 * and the app ends. Fails when money moves twice or past a bar, when the app tells, shows or keeps what it mustn't, or when there is no way
 * on. Notes each step in the log.
 */
export async function walk({ open, control }: ReturnType<typeof visit>, seed: number, log: string[]) {
  const chance = createChance(seed);
  const { random, happens, oneOf } = chance;
  await control("reset", {});
  await control("clock", { running: false });
  const checkBooks = openBooks();
  let player = findUser("jordan");
  let other = findUser("casey");
  let checkPrivacy = async () => {};
  const { page } = await startAs(open, player.username, { place: "NJ" });
  page.setDefaultTimeout(20_000);
  await page.clock.install();
  const restart = async () => {
    await page.reload();
    await page.getByRole("tab").first().waitFor();
  };

  async function change(leave: typeof signOut) {
    log.push(`${other.username} signs in`);
    checkPrivacy = await changePlayer(page, leave, player, other);
    [player, other] = [other, player];
  }

  /** After a press. Some of it ends what the app could have told. */
  const mishaps: Record<string, () => Promise<unknown>> = {
    async "no connection"() {
      await page.context().setOffline(true);
      await page.waitForTimeout(random() * 5000);
      await page.context().setOffline(false);
    },
    async "another app"() {
      await page.evaluate(() => window.phone?.toBackground());
      await page.waitForTimeout(random() * 2000);
      await page.evaluate(() => window.phone?.toForeground());
    },
    restart,
    "session lost": () => change(loseSession),
  };

  async function act(name: string, deed: Deed) {
    const actor = player;
    const wallet = oneOf(Object.keys(wallets) as WalletLabel[]);
    const before = deed.count(actor);
    const check = (told: string | undefined) => {
      const times = deed.count(actor) - before;
      log.push(`  told: ${told}, done: ${times} times`);
      ok(times <= 1, "It was done twice");
      if (told === "done") equal(times, 1, "It wasn't done");
      if (told === "failed") equal(times, 0, "It was done all the same");
      return times;
    };

    const button = await deed.approach(page, actor, wallet);
    const fate = [oneOf(fates), oneOf(fates)];
    const looks = Object.entries(lookups).map(([lookup, values]) => [lookup, oneOf(values)]);
    await control("switches", { ...Object.fromEntries(looks), [deed.request]: fate });
    log.push(`${name}: ${fate.join(", ")}; ${looks.flat().join(" ")}`);
    let told = await pressFor(page, deed, button, chance);
    const mishap = happens(0.4) ? oneOf(Object.keys(mishaps)) : undefined;
    const comesAfter = random() * 1500;
    if (mishap) {
      told ??= await hear(page, deed, comesAfter);
      log.push(`  ${mishap}`);
      await mishaps[mishap]?.();
    }
    const isCutOff = mishap === "restart" || player !== actor;
    if (!isCutOff) told ??= await hear(page, deed);
    const times = check(told);
    ok(told || isCutOff, "The app tells nothing");
    ok((await waitForWayOn(page)).length, "There is no way on");
    await control("switches", calm);
    // What the app tells after a start, players read before they go on.
    if (mishap === "restart") check(await hear(page, deed, 2000));

    const isOpen = await page.evaluate(
      (start) => Object.keys(localStorage).some((key) => key.includes(start)),
      `wish: ["${name}"`,
    );
    if (!isOpen || player !== actor || (deed.isPossible && times)) return;
    await dismiss(page);
    // The app may tell on the way there what has become of the first press, and then nothing is left to press.
    const again = await deed.approach(page, player, wallet).catch((error) => error);
    told = isCutOff || again instanceof Error ? await hear(page, deed, 1) : undefined;
    if (again instanceof Error && !told) throw again;
    told ??= (await pressFor(page, deed, again, chance)) ?? (await hear(page, deed));
    check(told);
    ok(told, "The app tells nothing the second time");
  }

  /** What keeps the player from it comes between the way there and the press. */
  async function actBarred() {
    const [bar, { from, set, isForGood }] = oneOf(Object.entries(bars));
    const name = oneOf(from.filter((each) => deeds[each]?.isPossible?.(player) ?? true));
    const deed = deeds[name] as Deed;
    log.push(`${name}, but ${bar}`);
    const before = deed.count(player);
    const button = await deed.approach(page, player, oneOf(Object.keys(wallets) as WalletLabel[]));
    const lift = set(player);
    try {
      await button.click();
      const told = await hear(page, deed, 5000);
      log.push(`  told: ${told}`);
      notEqual(told, "done");
      equal(deed.count(player), before, "It was done all the same");
      if (isForGood) await change(leaveExcluded);
    } finally {
      lift();
    }
    if (!isForGood) await restart();
  }

  async function checkBalances() {
    for (const label of Object.keys(wallets) as WalletLabel[]) {
      await openWallet(page, label);
      const shown = page.getByRole("main").getByTestId("balanceInfoTotal");
      const readCents = async () => Math.round(Number((await shown.textContent())?.replace(/[$,]/g, "")) * 100);
      const { real, bonus } = player[wallets[label]];
      for (let looks = 0; looks < 50 && (await readCents()) !== real + bonus; looks++) await page.waitForTimeout(100);
      equal(await readCents(), real + bonus, `The balance of ${label}`);
    }
  }

  try {
    await restart();
    for (let step = 0; step < STEPS; step += 1) {
      const possible = Object.entries(deeds).filter(([, { isPossible }]) => isPossible?.(player) ?? true);
      if (happens(0.15)) await change(signOut);
      else if (happens(0.2)) await actBarred();
      else await act(...oneOf(possible));
      await dismiss(page);
      checkBooks();
      await checkBalances();
      await checkPrivacy();
      // No player wishes for the same again as fast as a test does. A page whose time is moved lags, too, until it restarts.
      await passTime(page, 15);
    }
  } finally {
    // The next walk has the back end for itself.
    await page.context().close();
  }
}
