/*
 * Plays simulated matches step by step and checks the micro markets that open on the way: how bets
 * on them settle, how large the margin is, when betting pauses and how series are numbered. The
 * backend starts before the tests, which pick a match by its current state, because playing moves
 * the shared matches on.
 */
import assert from "node:assert/strict";
import { test } from "node:test";
import { clock } from "../../core/clock.ts";
import { startBackend } from "../../testing/backend.ts";
import { type Match, matches, playMatch } from "../sports/matches.ts";
import { findUser } from "../users.ts";
import { decideBet, placeBet } from "./bets.ts";
import { type Market, marketsOf } from "./markets.ts";
import { onNewMarket } from "./microMarkets.ts";

startBackend("sportsbook");

test("a bet on a pitch is settled when the market for the next pitch opens, or when it is confirmed after that", () => {
  const findPitchMarket = (match: Match) =>
    marketsOf(match).find(({ market_type, published }) => published && market_type.code === "PITCH_RESULT");
  const match = matches.find(findPitchMarket);
  const market = match && findPitchMarket(match);
  const user = findUser("1001");
  const [option] = market?.options ?? [];
  assert.ok(match && market && option && user);
  const leg = { match, market, option, odds: option.odds, isSameGame: false, result: "PENDING" } as const;
  // Each bet gets its own copy of the leg, so a result written to one can't show up in the other.
  const place = () => placeBet(user, { legs: [{ ...leg }], stake: 100, isFree: false }, "NJ");
  const confirmedLate = place();
  const confirmed = place();
  decideBet(confirmed, "CONFIRMED");

  const opened: Market[] = [];
  onNewMarket((next) => opened.push(next));
  for (let second = 0; second < 600 && !opened.length; second += 1) playMatch(match, 1);
  assert.ok(opened.some(({ market_type }) => market_type.code === "PITCH_RESULT"));
  // Replacing the market overrides it, so later price updates can't open it again.
  assert.equal(market.published, false);
  assert.equal(market.status, "SUSPENDED");
  assert.equal(confirmed.status, "SETTLED");
  // The deciding pitch has already been thrown, so confirming has to settle the bet at once; no
  // later market will trigger it.
  decideBet(confirmedLate, "CONFIRMED");
  assert.equal(confirmedLate.status, "SETTLED");
  assert.notEqual(findPitchMarket(match), market);
});

test("the odds on the next goal contain no more than the bookmaker's margin, also late in a game", () => {
  const match = matches.find(({ sport, details }) => sport === "Ice Hockey" && details.status === "NOTSTARTED");
  assert.ok(match);
  const opened: Market[] = [];
  const unsubscribe = onNewMarket((market) => opened.push(market));
  while (match.details.status !== "FINISHED") playMatch(match, 60);
  unsubscribe();
  for (const { options } of opened) {
    const sum = options.reduce((total, { odds }) => total + 1 / odds, 0);
    // Each inverse is about probability ** 0.93. Chances of 0.04, 0.48 and 0.48 add up to 1.06,
    // and 0.95, 0.025 and 0.025 late in the game to 1.02. Three equal chances give the highest
    // sum, 1.08.
    assert.ok(sum > 1 && sum < 1.1, `${sum} includes more than the bookmaker's margin`);
  }
});

test("bets on the next goal are accepted in every period, but not during breaks", () => {
  const match = matches.find(({ sport, details }) => sport === "Ice Hockey" && details.status === "NOTSTARTED");
  assert.ok(match);
  const wrongPeriods: string[] = [];
  while (match.details.status !== "FINISHED") {
    playMatch(match, 60);
    const market = marketsOf(match).find(({ market_type }) => market_type.code === "TEAM_NEXT_TO_SCORE");
    const { period_name } = match.details;
    const isPlaying = !/^(BEFORE|POST)_/.test(period_name);
    // During a break the market stays in the book but is suspended. Before the first one opens
    // there is none, which counts as not open too.
    if ((market?.status === "OPENED") !== isPlaying) wrongPeriods.push(period_name);
  }
  assert.deepEqual(wrongPeriods, []);
});

test("20 hours after the start, bets count each batter's own plate appearances, and each team's own drives", () => {
  clock.move(20 * 3_600_000);
  clock.tick();
  for (const { sport, code, most } of [
    { sport: "Baseball", code: "PLATE_APPEARANCE_RESULT_EXACT", most: 8 },
    { sport: "American Football", code: "TEAM_NEXT_DRIVE_OUTCOME", most: 18 },
  ]) {
    const match = matches.find((each) => each.sport === sport && each.details.status === "NOTSTARTED");
    assert.ok(match);
    const numbersByName = new Map<string, number[]>();
    const unsubscribe = onNewMarket(({ event_id, market_type: { code: openedCode, params } }) => {
      if (event_id !== match.id || openedCode !== code) return;
      const name = JSON.stringify(params.batter_player ?? params.team_id);
      const number = Number(params.plate_appearance ?? params.drive_index);
      numbersByName.set(name, [...(numbersByName.get(name) ?? []), number]);
    });
    while (match.details.status !== "FINISHED") playMatch(match, 15);
    unsubscribe();
    // Nine batters in each team's order, or the two teams.
    assert.equal(numbersByName.size, sport === "Baseball" ? 18 : 2);
    for (const [name, numbers] of numbersByName) {
      // Numbers may repeat: during a team's first drive its next is number 2, and after that drive
      // ends it still is.
      const ascending = numbers.toSorted((one, other) => one - other);
      assert.deepEqual(numbers, ascending, name);
      // A count across batters would soon exceed 8: a team's 30th plate appearance is its batter's
      // 4th.
      assert.ok(Number(numbers[0]) <= 2 && Number(numbers.at(-1)) <= most, `${name}: ${numbers}`);
    }
  }
});
