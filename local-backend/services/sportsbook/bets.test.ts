/*
 * Tests placing, confirming, rejecting and settling bets through the HTTP routes of a started
 * backend. A table covers simple requests and the switches that change their answers; the longer
 * tests place slips and then look at the ledger, the wallet and the bet lists. Bets are confirmed
 * only when the clock ticks and settled only when their game is played, so each test drives both
 * by hand.
 */
import assert from "node:assert/strict";
import { test } from "node:test";
import { clock } from "../../core/clock.ts";
import { ledger } from "../../core/ledger.ts";
import { setSwitch } from "../../core/switches.ts";
import { startBackend, user, userId, withHeaders } from "../../testing/backend.ts";
import { aBetRequest, findUpcomingGame } from "../../testing/bets.ts";
import { playMatchUntil } from "../../world/sports/matches.ts";
import { overrideMarket } from "../../world/sportsbook/markets.ts";
import type { Limit } from "../../world/users.ts";
import { getUsedAmount } from "../../world/wallets.ts";

const { send, testRequestsAndSwitches } = startBackend("realtime", "compliance", "sportsbook");

/**
 * The jurisdiction comes after the spread to replace the one from the helper. It has to equal the
 * state in the geotoken, or placing is refused.
 */
const headers = () => ({ ...withHeaders.tokenJurisdictionAndJson(), jurisdiction: "NJ" });

// The first argument names requests with their expected answers, the second says how a switch
// value changes one of them. Two of the answers show edge cases: with no bets `last_page` is still
// 1, and an unknown bet id gets null instead of an error.
testRequestsAndSwitches(
  {
    bets: {
      endpoint: "GET /auth/bets?page=2&tab=Open",
      headers,
      response: { data: [], meta: { current_page: 2, last_page: 1 } },
    },
    stakeLimit: {
      endpoint: "GET /auth/bet-stake-limit?market_ids=1",
      headers: withHeaders.tokenAndJurisdiction,
      response: { data: { limit: 500 } },
    },
    cashOutOffers: {
      endpoint: "POST /auth/cash-out-amount",
      headers,
      json: { bet_group_ids: ["1"] },
      response: { data: { 1: null } },
    },
    featuredBets: {
      endpoint: "GET /events/featured-bets?limit=2",
      headers: withHeaders.tokenAndJurisdiction,
      response: { data: [{ bet_type: "SGP" }, { bet_type: "SINGLE" }] },
    },
  },
  [
    { backendSwitch: "sportsbook.cashOutOffer", value: "failed", request: "cashOutOffers", status: 503 },
    { backendSwitch: "sportsbook.stakeLimit", value: "low", request: "stakeLimit", response: { data: { limit: 1 } } },
    { backendSwitch: "sportsbook.stakeLimit", value: "missing", request: "stakeLimit", status: 503 },
  ],
);

/** The default stake of `aBetRequest`. */
const stakeInCents = 1000;

/**
 * The user id must be that of the signed-in user, and the default geotoken proves the same state
 * as `headers`, so what a test changes is the only reason for a refusal.
 */
const place = (bets: object[], geotoken = '{"jurisdiction":"NJ"}') =>
  send({ endpoint: "POST /auth/bet", headers, json: { customer: { user_id: userId, geotoken }, bets } });
const readBets = async (tab: string) => (await send({ endpoint: `GET /auth/bets?tab=${tab}`, headers })).body.data;
/**
 * Keeps the order of the ledger. Charges are negative and payouts positive.
 */
const readPayments = () =>
  ledger.lines.filter((line) => line.userId === userId).map(({ kind, cents }) => [kind, cents]);

test("a bet is charged once, confirmed, and settled after its game", async () => {
  const { match, homeWin, over } = findUpcomingGame();
  const odds = homeWin.option.odds;
  const { body } = await place([aBetRequest(homeWin), aBetRequest(over)]);
  // Each bet of a slip has its own line in the ledger; there is no sum of 2000 for the slip.
  assert.deepEqual(readPayments(), [
    ["bet", -stakeInCents],
    ["bet", -stakeInCents],
  ]);
  assert.deepEqual(await readBets("Open"), []); // not confirmed yet
  // The tick confirms the waiting slips, which moves both bets into the "Open" tab.
  clock.tick();
  // The list starts with the newest bet while the response keeps the order of the request, hence
  // the `reverse` before comparing.
  const newestFirst = await readBets("Open");
  assert.deepEqual(
    newestFirst.map((bet: { bet_producer_id: string }) => bet.bet_producer_id).reverse(),
    body.data.map(({ id }: { id: string }) => id),
  );

  playMatchUntil(match, "end");
  // Read after the game is played, so these are final scores.
  const { home_score, away_score } = match.details;
  const hasHomeTeamWon = home_score > away_score;
  // The first two lines are the stakes, and whatever follows was paid at settlement.
  const payouts = readPayments().slice(2);
  // Works for either outcome of the game: a payout of the stake times the odds must exist exactly
  // when the home team won. At odds of 1.9 that would be 1900 cents.
  assert.equal(
    payouts.some(([, cents]) => cents === Math.round(stakeInCents * odds)),
    hasHomeTeamWon,
  );
  // Only won bets are paid, one payment each, while "Settled" holds both bets whether won or lost.
  assert.equal((await readBets("Won")).length, payouts.length);
  assert.equal((await readBets("Settled")).length, 2);
});

test("only the stake of the rejected bet is refunded, and no longer counts towards limits", async () => {
  // This value rejects the last bet of a slip, here the one on `over`.
  setSwitch("sportsbook.confirmation", "one rejected");
  const { homeWin, over } = findUpcomingGame();
  // Each stake is 1000 cents. The first takes 1000 of real money and leaves 500; the second takes
  // those 500 and the 500 of bonus. The refund must restore both parts to where they came from.
  user().wallet = { real: 1500, bonus: 500, free: 0 };
  // High enough for both stakes of 2000 cents together, so the limit counts them without blocking
  // the slip.
  const limit: Limit = { id: "1", type: "WAGER", duration: "DAY", amount: 5000, newAmount: null, goesLiveAt: 0 };
  user().limits.push(limit);
  await place([aBetRequest(homeWin), aBetRequest(over)]);
  clock.tick();
  // The second bet was rejected. It had taken the last 500 cents of real money and the bonus.
  assert.deepEqual(user().wallet, { real: 500, bonus: 500, free: 0 });
  // Of the 2000 cents used at first, only those of the confirmed bet remain.
  assert.equal(getUsedAmount(user(), limit), stakeInCents);
  assert.equal((await readBets("Open")).length, 1);
});

test("an invalid slip isn't charged", async () => {
  const { homeWin, over } = findUpcomingGame();
  // Opens each slip below. It is fine by itself, so charging bets one by one before checking the
  // whole slip would leave a payment for the last assertion to find.
  const validBet = aBetRequest(over);
  const readErrorCode = async (bets: object[], geotoken?: string) => {
    const { status, body } = await place(bets, geotoken);
    assert.ok(status >= 400);
    return body.error_codes[0];
  };
  assert.equal(await readErrorCode([validBet], ""), "custom_unable_to_find_market_or_betting_on_blocked_content");
  // With the valid bet's $10, this is more than the balance of $100.
  assert.equal(await readErrorCode([validBet, aBetRequest(homeWin, { stake_per_line: 95 })]), "insufficient_funds");
  // The stake of $501 is over the balance as well, so this also fixes the order of the checks: the
  // limit per bet comes before the funds.
  assert.equal(await readErrorCode([validBet, aBetRequest(homeWin, { stake_per_line: 501 })]), "market_limit_exceeded");
  // The type promises two selections, but the request has one.
  assert.equal(
    await readErrorCode([validBet, aBetRequest(homeWin, { bet_type: "DOUBLE" })]),
    "custom_bet_type_does_not_match_the_number_of_selections_passed_in",
  );

  // Built before the price changes, so it still carries the old odds, which are then 0.5 too low.
  const betWithOldOdds = aBetRequest(homeWin);
  overrideMarket(homeWin.market, { odds: { [homeWin.option.id]: homeWin.option.odds + 0.5 } });
  assert.equal(await readErrorCode([validBet, betWithOldOdds]), "custom_odds_are_different_from_db");
  overrideMarket(homeWin.market, { status: "SUSPENDED" });
  assert.equal(await readErrorCode([validBet, aBetRequest(homeWin)]), "custom_market_is_not_open");
  assert.deepEqual(readPayments(), []);
});

test("a same-game combination is accepted at its own price", async () => {
  const { match, homeWin, over } = findUpcomingGame();
  const bets = [homeWin, over].map(({ market, option }) => ({
    side_bet_id: market.id,
    side_bet_option_id: option.id,
  }));
  const { body } = await send({ endpoint: "POST /bet-builder", headers, json: { event_id: match.id, bets } });
  // Turns the two single selections into one "DOUBLE" and writes the price of the combination into
  // every part, in place of each line's own odds.
  const placeCombination = (odds: number) => {
    const selections = [homeWin, over].flatMap((line) =>
      aBetRequest(line).selections.map(({ parts }) => ({
        selection_type: "BETBUILDER",
        parts: parts.map((part) => ({ ...part, odds })),
      })),
    );
    return place([aBetRequest(homeWin, { bet_type: "DOUBLE", selections })]);
  };
  // A price that the builder didn't quote is refused; the quoted one passes in the next step.
  assert.equal((await placeCombination(99)).body.error_codes[0], "huddle_service_odds_are_different_than_requested");
  assert.equal((await placeCombination(body.data.odds)).status, 200);
  clock.tick();
  // The payout is rounded in cents and shown in dollars. A price of 3.456 on 1000 cents gives 3456
  // cents, or 34.56.
  const [bet] = await readBets("Open");
  // Placed same-game combinations have the type "SCRIPT".
  assert.deepEqual([bet.bet_type, bet.potential_payout], ["SCRIPT", Math.round(body.data.odds * stakeInCents) / 100]);
});
