import { equal, notEqual, ok } from "node:assert/strict";
import type { Locator } from "playwright-core";
import { openLink, pressBack, readPendingIntents, waitForPressables } from "../actions.ts";
import type { Client } from "../client.ts";
import { getDemoUser } from "../demoUsers.ts";
import { startAs } from "../startAs.ts";
import { restrictions, trackBalances, trackOperations } from "./invariants.ts";
import { type Outcome, watchMessages } from "./messageWatcher.ts";
import {
  EarlierOutcomeError,
  type Operation,
  openWallet,
  operations,
  type WalletLabel,
  wallets,
} from "./operations.ts";
import { dismiss, pressImpatiently, readOutcome, skipSeconds, waitForOutcome } from "./outcomes.ts";
import { closePrompts, endSession, loseSession, signIn, signOut, signOutExcluded, switchPlayer } from "./players.ts";
import { createChance } from "./random.ts";

const STEPS = 6;

/** How the back end can respond to an operation's request, with relative frequencies. */
const responses = Object.entries({
  fine: 3,
  refused: 2,
  late: 1,
  "lost before effect": 2,
  "lost after effect": 2,
  "closed before effect": 1,
  "502 before effect": 1,
  "502 after effect": 2,
  "silent before effect": 1,
  "silent after effect": 1,
}).flatMap(([response, frequency]) => Array<string>(frequency).fill(response));

/** The requests by which the app finds out an unknown outcome, and how the back end can respond to them. */
const lookups = {
  "wallet.history": ["fine", "refused"],
  "fantasy.listEntries": ["fine", "broken"],
  "fantasy.getEntry": ["fine", "broken"],
};

const switchNames = [...Object.values(operations).map(({ switchName }) => switchName), ...Object.keys(lookups)];
const noFailures = Object.fromEntries(switchNames.map((name) => [name, "fine"]));

/** Links that open at random moments, as from a notification. */
const links = [
  "picks/home",
  "sbk/home",
  "account/account",
  "account/transaction-history",
  "deposit",
  "picks/fantasy-pick-slip",
];

const walletLabels = Object.keys(wallets) as WalletLabel[];

const messages = Object.entries(operations).flatMap(([kind, { outcomeTexts }]) =>
  Object.entries(outcomeTexts).map(([outcome, pattern]) => ({
    kind,
    outcome: outcome as Outcome,
    source: pattern.source,
  })),
);

/**
 * Lets two players take turns on one phone and make payments, while responses are lost, refused or late, links open other
 * screens, the connection breaks, sessions end and the app restarts. Fails if money moves twice, despite a restriction or in the wrong
 * wallet, if the outcome of a payment is never visible, if data of the other player remains, or if the player is stuck.
 * Writes each step to the log.
 */
export async function randomWalk({ open, controlBackend }: Client, seed: number, log: string[]) {
  const chance = createChance(seed);
  const { random, happens, oneOf } = chance;
  await controlBackend("reset", {});
  await controlBackend("clock", { running: false });
  const checkBalancesMatchLedger = trackBalances();
  let player = getDemoUser("jordan");
  let otherPlayer = getDemoUser("casey");
  /** Fails if the phone stores or sends data of the player who has signed out. Does nothing before the first sign-out. */
  let checkForPreviousPlayersData = async () => {};
  const { page } = await startAs(open, player.username, { place: "NJ" });
  page.setDefaultTimeout(20_000);
  await closePrompts(page);
  await page.clock.install();
  const watcher = await watchMessages(page, messages);
  /**
   * Returns how often the player has succeeded in an operation since the sign-in, and how often they have read that it succeeded.
   * `read` is a range, because a message that showed only briefly may or may not have been read.
   */
  let countSinceSignIn = trackOperations(player, watcher);
  const restart = async () => {
    await page.reload();
    await page.getByRole("tab").first().waitFor();
  };

  async function switchPlayers(leave: typeof signOut) {
    log.push(`${otherPlayer.username} signs in`);
    checkForPreviousPlayersData = await switchPlayer(page, leave, player, otherPlayer);
    [player, otherPlayer] = [otherPlayer, player];
    countSinceSignIn = trackOperations(player, watcher);
  }

  async function returnAfter(leave: typeof signOut) {
    await leave(page);
    await signIn(page, player);
  }

  /** What can interrupt an operation after the press. */
  const interruptions: Record<string, () => Promise<unknown>> = {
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
    "session lost": () => switchPlayers(loseSession),
    "session lost, and the same player signs in": () => returnAfter(loseSession),
    "session ended by the service, and the same player signs in": () => returnAfter(endSession),
  };

  async function followLink() {
    const link = oneOf(links);
    log.push(`  link: ${link}`);
    await openLink(page, `kivopickem://${link}`);
  }

  /** Opens another screen and goes back. Returns whether the button is still there. */
  async function leaveAndReturnTo(button: Locator) {
    await followLink();
    await page.waitForTimeout(random() * 500);
    await pressBack(page);
    await page.evaluate(() => window.phone?.toForeground()); // back may have left the app
    return button.click({ trial: true, timeout: 3000 }).then(
      () => true,
      () => false,
    );
  }

  /** Whether the app still stores a payment of this kind. */
  const isPending = async (kind: string) => (await readPendingIntents(page)).some(([each]) => each === kind);

  /** Opens the home until the player has read all outcomes of this kind. */
  async function readOutcomes(kind: string) {
    for (let tries = 0; tries < 30; tries++) {
      await readOutcome(page);
      const { succeeded, read } = countSinceSignIn(kind);
      if (succeeded <= read.max && !(await isPending(kind))) break;
      const isInSportsbook = kind === "bet" || kind === "cash-out";
      await openLink(page, isInSportsbook ? "kivopickem://sbk/home" : "kivopickem://picks/home");
      await waitForOutcome(page, kind, 3000);
    }
    const { succeeded, read } = countSinceSignIn(kind);
    log.push(`  in the end succeeded: ${succeeded} times, read: ${read.min} to ${read.max} times`);
    ok(succeeded <= read.max, "An outcome was never visible");
    ok(succeeded >= read.min, "More successes were shown than happened");
  }

  async function perform(name: string, operation: Operation) {
    const actor = player;
    const wallet = oneOf(walletLabels);
    const otherWallet = walletLabels.find((label) => label !== wallet);
    const countBefore = operation.count(actor);
    const countInOtherWalletBefore = operation.count(actor, otherWallet);
    const checkOutcome = (outcome: Outcome | undefined) => {
      const { succeeded, read } = countSinceSignIn(name);
      log.push(`  outcome: ${outcome}, succeeded: ${succeeded} times, read: ${read.min} to ${read.max} times`);
      if (outcome === "failed") ok(succeeded <= read.max, "It succeeded, but was shown as failed");
    };

    let button = await operation.openButton(page, actor, wallet);
    log.push(`${name}: ${wallet}`);
    if (happens(0.3) && !(await leaveAndReturnTo(button))) button = await operation.openButton(page, actor, wallet);
    const nextResponses = [oneOf(responses), oneOf(responses)];
    const lookupResponses = Object.entries(lookups).map(([lookup, values]) => [lookup, oneOf(values)]);
    await controlBackend("switches", { ...Object.fromEntries(lookupResponses), [operation.switchName]: nextResponses });
    log.push(`  ${nextResponses.join(", ")}; ${lookupResponses.flat().join(" ")}`);
    checkOutcome(await pressImpatiently(page, name, button, chance));

    // Interrupts either before the response or while the outcome shows.
    if (happens(0.5)) checkOutcome(await waitForOutcome(page, name));
    await page.waitForTimeout(random() * 1000);
    await followLink();
    if (happens(0.4)) {
      const interruption = oneOf(Object.keys(interruptions));
      await page.waitForTimeout(random() * 1000);
      log.push(`  ${interruption}`);
      await interruptions[interruption]?.();
    }
    ok((await waitForPressables(page)).length, "The player is stuck");
    await controlBackend("switches", noFailures);
    const hasSwitchedPlayers = player !== actor;
    if (hasSwitchedPlayers) return;

    if (happens(0.5) && (operation.isPossible?.(player) ?? true)) {
      await dismiss(page);
      try {
        const again = await operation.openButton(page, player, wallet);
        log.push("  again");
        const outcome = (await pressImpatiently(page, name, again, chance)) ?? (await waitForOutcome(page, name));
        checkOutcome(outcome);
        // This second payment may only be without an outcome while the first one is still pending.
        ok(outcome || (await isPending(name)), "No outcome shows");
      } catch (error) {
        if (!(error instanceof EarlierOutcomeError)) throw error;
        log.push("  the first outcome shows on the way");
      }
    }
    if (operation.showsOnHome) await readOutcomes(name);
    // Limits, which don't show on the home, can't be set again once they are set.
    else ok(operation.count(actor) - countBefore <= 1, "It happened twice");
    if (name === "deposit" || name === "withdrawal")
      equal(operation.count(actor, otherWallet), countInOtherWalletBefore, "The money moved in the other wallet");
  }

  /** Restricts the player after the screen has opened, but before the press. */
  async function performRestricted() {
    const [restriction, { blocks, apply, allowsOnlySignOut }] = oneOf(Object.entries(restrictions));
    const name = oneOf(blocks.filter((each) => operations[each]?.isPossible?.(player) ?? true));
    const operation = operations[name] as Operation;
    log.push(`${name}, but ${restriction}`);
    const countBefore = operation.count(player);
    const button = await operation.openButton(page, player, oneOf(walletLabels));
    const lift = apply(player);
    try {
      await button.click();
      const outcome = await waitForOutcome(page, name, 5000);
      log.push(`  outcome: ${outcome}`);
      notEqual(outcome, "done");
      equal(operation.count(player), countBefore, "It succeeded despite the restriction");
      await readOutcome(page);
      if (allowsOnlySignOut) await switchPlayers(signOutExcluded);
    } finally {
      lift();
    }
    if (!allowsOnlySignOut) await restart();
  }

  async function checkBalances() {
    for (const label of walletLabels) {
      await openWallet(page, label);
      const shown = page.getByRole("main").getByTestId("balanceInfoTotal");
      const readCents = async () => Math.round(Number((await shown.textContent())?.replace(/[$,]/g, "")) * 100);
      const { real, bonus } = player[wallets[label]];
      for (let tries = 0; tries < 50 && (await readCents()) !== real + bonus; tries++) await page.waitForTimeout(100);
      equal(await readCents(), real + bonus, `The balance of ${label}`);
    }
  }

  await restart();
  for (let step = 0; step < STEPS; step += 1) {
    const possible = Object.entries(operations).filter(([, { isPossible }]) => isPossible?.(player) ?? true);
    if (happens(0.15)) await switchPlayers(signOut);
    else if (happens(0.2)) await performRestricted();
    else await perform(...oneOf(possible));
    await dismiss(page);
    checkBalancesMatchLedger();
    await checkBalances();
    await checkForPreviousPlayersData();
    // The same payment repeated at once would count as a duplicate. Skips more than needed, because the page's time lags.
    await skipSeconds(page, 15);
  }
}
