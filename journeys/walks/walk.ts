import { equal, notEqual, ok } from "node:assert/strict";
import type { Locator } from "playwright-core";
import type { visit } from "../preview.ts";
import { createChance } from "../random.ts";
import { startAs } from "../startAs.ts";
import { waitForWayOn } from "../waysOn.ts";
import { type Deed, deeds, NewsError, openLink, openWallet, type WalletLabel, wallets } from "./deeds.ts";
import { bars, followDeeds, openBooks } from "./laws.ts";
import { changePlayer, declineOffers, findUser, leaveExcluded, loseSession, signOut } from "./players.ts";
import { dismiss, hear, passTime, pressFor, readMessage } from "./pressing.ts";
import { type Told, watchSight } from "./sight.ts";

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

/** Where a link or a notification may lead at any moment. */
const links = [
  "picks/home",
  "sbk/home",
  "account/account",
  "account/transaction-history",
  "deposit",
  "picks/fantasy-pick-slip",
];

const walletLabels = Object.keys(wallets) as WalletLabel[];

const messages = Object.entries(deeds).flatMap(([kind, { tells }]) =>
  Object.entries(tells).map(([told, { source }]) => ({ kind, told: told as Told, source })),
);

/**
 * Two players take turns on one phone and move money, while answers get lost, are refused or late, links lead
 * elsewhere, the connection breaks off and the app ends. Fails when money moves twice, past a bar or in the wrong wallet, when
 * one of the payments hasn't stood in sight once, when the app shows or keeps what it mustn't, or when there is no way on. Notes each step in the log.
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
  await declineOffers(page);
  await page.clock.install();
  const sight = await watchSight(page, messages);
  let countSince = followDeeds(player, sight);
  const restart = async () => {
    await page.reload();
    await page.getByRole("tab").first().waitFor();
  };

  async function change(leave: typeof signOut) {
    log.push(`${other.username} signs in`);
    checkPrivacy = await changePlayer(page, leave, player, other);
    [player, other] = [other, player];
    countSince = followDeeds(player, sight);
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

  async function followLink() {
    const link = oneOf(links);
    log.push(`  link: ${link}`);
    await openLink(page, link);
  }

  /** The same for a player who has looked at another screen of money meanwhile. */
  async function returnTo(button: Locator) {
    await followLink();
    await page.waitForTimeout(random() * 500);
    await page.evaluate(() => window.phone?.pressBack());
    await page.evaluate(() => window.phone?.toForeground());
    return button.click({ trial: true, timeout: 3000 }).then(
      () => true,
      () => false,
    );
  }

  const isPending = (kind: string) =>
    page.evaluate((start) => Object.keys(localStorage).some((key) => key.startsWith(start)), `wish: ["${kind}"`);

  /** The player reads all news, which come on a home. */
  async function readNews(kind: string) {
    for (let looks = 0; looks < 30; looks++) {
      await readMessage(page);
      const { done, read } = countSince(kind);
      if (done <= read.most && !(await isPending(kind))) break;
      await openLink(page, kind === "bet" || kind === "cash-out" ? "sbk/home" : "picks/home");
      await hear(page, kind, 3000);
    }
    const { done, read } = countSince(kind);
    log.push(`  in the end done: ${done} times, read of: ${read.least} to ${read.most} times`);
    ok(done <= read.most, "What was done hasn't stood in sight");
    ok(done >= read.least, "It was told more often than done");
  }

  async function act(name: string, deed: Deed) {
    const actor = player;
    const wallet = oneOf(walletLabels);
    const elsewhere = walletLabels.find((label) => label !== wallet);
    const before = deed.count(actor);
    const beforeElsewhere = deed.count(actor, elsewhere);
    const check = (told: Told | undefined) => {
      const { done, read } = countSince(name);
      log.push(`  told: ${told}, done: ${done} times, read of: ${read.least} to ${read.most} times`);
      if (told === "failed") ok(done <= read.most, "It was done all the same");
    };

    let button = await deed.approach(page, actor, wallet);
    log.push(`${name}: ${wallet}`);
    if (happens(0.3) && !(await returnTo(button))) button = await deed.approach(page, actor, wallet);
    const fate = [oneOf(fates), oneOf(fates)];
    const looks = Object.entries(lookups).map(([lookup, values]) => [lookup, oneOf(values)]);
    await control("switches", { ...Object.fromEntries(looks), [deed.request]: fate });
    log.push(`  ${fate.join(", ")}; ${looks.flat().join(" ")}`);
    check(await pressFor(page, name, button, chance));

    // Before the answer, or over the message.
    if (happens(0.5)) check(await hear(page, name));
    await page.waitForTimeout(random() * 1000);
    await followLink();
    if (happens(0.4)) {
      const mishap = oneOf(Object.keys(mishaps));
      await page.waitForTimeout(random() * 1000);
      log.push(`  ${mishap}`);
      await mishaps[mishap]?.();
    }
    ok((await waitForWayOn(page)).length, "There is no way on");
    await control("switches", calm);
    if (player !== actor) return;

    if (happens(0.5) && (deed.isPossible?.(player) ?? true)) {
      await dismiss(page);
      try {
        const again = await deed.approach(page, player, wallet);
        log.push("  again");
        const told = (await pressFor(page, name, again, chance)) ?? (await hear(page, name));
        check(told);
        // A player who was led away from the first press may stand at a slip that has nothing left to place.
        ok(told || (await isPending(name)), "The app tells nothing");
      } catch (error) {
        if (!(error instanceof NewsError)) throw error;
        log.push("  told on the way");
      }
    }
    if (deed.hasNews) await readNews(name);
    else ok(deed.count(actor) - before <= 1, "It was done twice");
    if (name === "deposit" || name === "withdrawal")
      equal(deed.count(actor, elsewhere), beforeElsewhere, "The money moved in the other wallet");
  }

  /** What keeps the player from it comes between the way there and the press. */
  async function actBarred() {
    const [bar, { from, set, isForGood }] = oneOf(Object.entries(bars));
    const name = oneOf(from.filter((each) => deeds[each]?.isPossible?.(player) ?? true));
    const deed = deeds[name] as Deed;
    log.push(`${name}, but ${bar}`);
    const before = deed.count(player);
    const button = await deed.approach(page, player, oneOf(walletLabels));
    const lift = set(player);
    try {
      await button.click();
      const told = await hear(page, name, 5000);
      log.push(`  told: ${told}`);
      notEqual(told, "done");
      equal(deed.count(player), before, "It was done all the same");
      await readMessage(page);
      if (isForGood) await change(leaveExcluded);
    } finally {
      lift();
    }
    if (!isForGood) await restart();
  }

  async function checkBalances() {
    for (const label of walletLabels) {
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
