import assert from "node:assert/strict";
import { test } from "node:test";
import { clock } from "../../core/clock.ts";
import { seededRandom } from "../random.ts";
import { leagues, type Match, matches, playMatch, tallyOf } from "../sports/matches.ts";
import { type Market, marketsOf, type Option, winnerIn } from "./markets.ts";
import { sameGameOdds } from "./sameGame.ts";
import "./microMarkets.ts";

/** How many games of each league are checked. `GAMES=1000` checks more. */
const games = Number(process.env.GAMES ?? 8);

clock.setRunning(false);
const random = seededRandom("combinations");
const oneOf = <Value>(values: Value[]) => values[Math.floor(random() * values.length)] as Value;

type Choice = { market: Market; option: Option };
const isOpen = ({ status, published }: Market | Option) => status === "OPENED" && published;
const openChoices = (match: Match): Choice[] =>
  marketsOf(match)
    .filter((market) => isOpen(market) && !market.is_micro_market)
    .flatMap((market) => market.options.filter(isOpen).map((option) => ({ market, option })));

const codeOf = ({ market }: Choice) => market.market_type.code.replace(/POINT|RUN|GOAL/, "SCORE");
const lineOf = ({ market }: Choice) => Number(market.market_type.params.line);

/** Whether the scoreboard already shows the result of a choice. */
function isKnown(choice: Choice, match: Match) {
  const { home_score, away_score, period_scores, status } = match.details;
  const { period, half, race_to } = choice.market.market_type.params;
  const last = Number(period ?? (half ? 2 * Number(half) : 99));
  return (
    status === "FINISHED" ||
    period_scores.length > last ||
    (!!choice.market.player && winnerIn(choice.market, tallyOf(match)) === 0) ||
    (codeOf(choice) === "SCORE_OVER_UNDER" && home_score + away_score > lineOf(choice)) ||
    Math.max(home_score, away_score) >= Number(race_to ?? Infinity)
  );
}

/** Returns the smallest and the largest margin at which a bet on the winner or the spread wins. */
function marginsOf(choice: Choice): [number, number] | undefined {
  if (codeOf(choice) === "RESULT") return choice.option.option_type.code === "HOME" ? [1, Infinity] : [-Infinity, -1];
  if (codeOf(choice) !== "SCORE_HANDICAP" || choice.market.options.length > 2) return undefined;
  const needed = -lineOf(choice);
  return choice.option.option_type.code === "HOME" ? [needed, Infinity] : [-Infinity, needed];
}

const canBothWin = ([one, other]: [number, number][]) =>
  !one || !other || Math.max(one[0], other[0]) <= Math.min(one[1], other[1]);

function checkMoment(match: Match) {
  const choices = openChoices(match);
  const open = choices.find((choice) => isKnown(choice, match));
  assert.ok(!open, `${open?.market.description} is open at ${JSON.stringify(match.details)}`);
  const lines = choices.filter(marginsOf);
  for (let pair = 0; pair < 5 && lines.length; pair += 1) {
    const legs = [oneOf(lines), oneOf(lines)];
    const isOffered = sameGameOdds(legs) !== undefined;
    assert.ok(!isOffered || canBothWin(legs.flatMap((leg) => [marginsOf(leg) ?? []]) as [number, number][]));
  }
}

/** Checks that the final score decides the bets that were open before the game. */
function checkResults(match: Match, choicesBefore: Choice[]) {
  const { home_score, away_score } = match.details;
  const margin = home_score - away_score;
  for (const choice of choicesBefore) {
    const [least, most] = marginsOf(choice) ?? [];
    const winner = winnerIn(choice.market, tallyOf(match));
    if (least === undefined || most === undefined || winner === undefined) continue;
    assert.equal(choice.market.options[winner] === choice.option, margin >= least && margin <= most);
  }
}

test("markets close once their result is known, every open option can still win, and the displayed score decides", () => {
  for (const { name } of leagues) {
    const seen = new Set<Match>();
    while (seen.size < games) {
      const isUpcoming = ({ league, details }: Match) => league.name === name && details.status === "NOTSTARTED";
      for (const match of matches.filter(isUpcoming)) {
        seen.add(match);
        const choicesBefore = openChoices(match);
        while (match.details.status !== "FINISHED") {
          checkMoment(match);
          playMatch(match, 1000);
        }
        checkResults(match, choicesBefore);
      }
      clock.move(4 * 3_600_000);
      clock.step();
    }
  }
});
