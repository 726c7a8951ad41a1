/*
 * Moves a paused clock by hand and checks the matches that result. The tests share one world, so
 * the first two leave their played matches and later time to whatever follows, and only the last
 * starts from a reset.
 */
import assert from "node:assert/strict";
import { test } from "node:test";
import { clock } from "../../core/clock.ts";
import { resetWorld } from "../../core/reset.ts";
import { marketsOf } from "../sportsbook/markets.ts";
import { leagues, matches } from "./matches.ts";

clock.setRunning(false);
const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);

test("scores are always the sum of their periods, and finished games accept no bets", () => {
  for (let minutes = 0; minutes < 300; minutes += 5) {
    for (const { details } of matches) {
      assert.equal(details.home_score, sum(details.period_scores.map((period) => period.home_score)));
      assert.equal(details.away_score, sum(details.period_scores.map((period) => period.away_score)));
    }
    clock.move(5 * 60_000 - 1000);
    clock.tick(); // plays the time skipped by `move`, and one second more
  }
  const finished = matches.filter(({ details }) => details.status === "FINISHED");
  // Without this, `every` below would pass on an empty list. The leagues seed 27 games, so over 30
  // must include announced ones.
  assert.ok(finished.length > 30);
  assert.ok(finished.flatMap(marketsOf).every(({ published, status }) => !published && status === "SUSPENDED"));
});

test("every league always has live and upcoming games, even after the clock was moved far ahead", () => {
  // The moves add up: 0, 1, 31 and then 2191 hours after the start of this test.
  for (const hours of [0, 1, 30, 24 * 90]) {
    clock.move(hours * 3_600_000);
    clock.tick();
    for (const { name } of leagues) {
      const leagueMatches = matches.filter(({ league }) => league.name === name);
      for (const status of ["LIVE", "NOTSTARTED"])
        assert.ok(
          leagueMatches.some(({ details }) => details.status === status),
          `${name} has nothing ${status} after ${hours} hours`,
        );
    }
  }
});

test("the same seed simulates the same games", () => {
  const play = () => {
    resetWorld();
    clock.tick(200);
    // `map` builds a new array, which survives when the second run's reset empties `matches`.
    return matches.map(({ details }) => details);
  };
  // Ids, which seed the games, depend on the length of `matches` and so repeat after a reset.
  assert.deepEqual(play(), play());
});
