import assert from "node:assert/strict";
import { test } from "node:test";
import { clock } from "../../core/clock.ts";
import { seededRandom } from "../random.ts";
import { leagues, type Match, matches, playMatch, totalsOf } from "../sports/matches.ts";
import { getWinningIndex, type Market, marketsOf, type Option } from "./markets.ts";
import { sameGameOdds } from "./sameGame.ts";
import "./microMarkets.ts"; // opens the bets on single plays, as in the running back end

/** How many games of each league are checked. `GAMES=1000` checks more. */
const gamesPerLeague = Number(process.env.GAMES ?? 8);

clock.setRunning(false);
const random = seededRandom("combinations");
const oneOf = <Value>(values: Value[]) => values[Math.floor(random() * values.length)] as Value;

type Choice = { market: Market; option: Option };
const isOpen = ({ status, published }: Market | Option) => status === "OPENED" && published;
const openChoices = (match: Match): Choice[] =>
  marketsOf(match)
    .filter((market) => isOpen(market) && !market.is_micro_market)
    .flatMap((market) => market.options.filter(isOpen).map((option) => ({ market, option })));

/** Calls points, runs and goals the same: "RUN_HANDICAP" -> "SCORE_HANDICAP". */
const codeOf = ({ market }: Choice) => market.market_type.code.replace(/POINT|RUN|GOAL/, "SCORE");
const lineOf = ({ market }: Choice) => Number(market.market_type.params.line);

/** Whether the scoreboard already shows the result of a choice. */
function isKnown(choice: Choice, match: Match) {
  const { home_score, away_score, period_scores, status } = match.details;
  const { period, half, race_to } = choice.market.market_type.params;
  const lastPeriod = Number(period ?? (half ? 2 * Number(half) : Infinity));
  // In all markets on a player, the first option wins once the player has reached the line.
  const hasPlayerReachedLine = !!choice.market.player && getWinningIndex(choice.market, totalsOf(match)) === 0;
  return (
    status === "FINISHED" ||
    period_scores.length > lastPeriod ||
    hasPlayerReachedLine ||
    (codeOf(choice) === "SCORE_OVER_UNDER" && home_score + away_score > lineOf(choice)) ||
    Math.max(home_score, away_score) >= Number(race_to ?? Infinity)
  );
}

/** A range of the home team's leads. They are negative if the away team wins. */
type Leads = { least: number; most: number };

/** Returns the final leads at which a bet on the winner or the spread wins. Returns undefined for other bets. */
function winningLeadsOf({ market, option }: Choice): Leads | undefined {
  const isOnHome = option.option_type.code === "HOME";
  const code = codeOf({ market, option });
  if (code === "RESULT") return isOnHome ? { least: 1, most: Infinity } : { least: -Infinity, most: -1 };
  const canBeTied = market.options.length > 2;
  if (code !== "SCORE_HANDICAP" || canBeTied) return undefined;
  // The line is the home team's handicap: with -3.5, the home team must lead by more than 3.5 at the end.
  const leadAtLine = -lineOf({ market, option });
  return isOnHome ? { least: leadAtLine, most: Infinity } : { least: -Infinity, most: leadAtLine };
}

const canBothWin = (one: Leads, other: Leads) => Math.max(one.least, other.least) <= Math.min(one.most, other.most);

function checkOpenMarkets(match: Match) {
  const choices = openChoices(match);
  const known = choices.find((choice) => isKnown(choice, match));
  assert.ok(!known, `${known?.market.description} is open at ${JSON.stringify(match.details)}`);
  // In American odds that is -10000, which nobody offers.
  const worthless = choices.find(({ option }) => option.odds <= 1.01);
  assert.ok(!worthless, `${worthless?.market.description} pays nothing at ${JSON.stringify(match.details)}`);

  const choicesWithLeads = choices.flatMap((choice) => {
    const leads = winningLeadsOf(choice);
    return leads ? [{ choice, leads }] : [];
  });
  for (let pair = 0; pair < 5 && choicesWithLeads.length; pair += 1) {
    const [one, other] = [oneOf(choicesWithLeads), oneOf(choicesWithLeads)];
    const isOffered = sameGameOdds([one.choice, other.choice]) !== undefined;
    assert.ok(!isOffered || canBothWin(one.leads, other.leads));
  }
}

/** Checks that the final score decides the bets that were open before the game. */
function checkResults(match: Match, choicesBefore: Choice[]) {
  const lead = match.details.home_score - match.details.away_score;
  for (const choice of choicesBefore) {
    const leads = winningLeadsOf(choice);
    const winningIndex = getWinningIndex(choice.market, totalsOf(match));
    if (!leads || winningIndex === undefined) continue;
    const hasWon = choice.market.options[winningIndex] === choice.option;
    assert.equal(hasWon, lead >= leads.least && lead <= leads.most);
  }
}

test("markets close once their result is almost known, impossible combinations have no odds, and the displayed score decides", () => {
  for (const { name } of leagues) {
    const checked = new Set<Match>();
    while (checked.size < gamesPerLeague) {
      const isUpcoming = ({ league, details }: Match) => league.name === name && details.status === "NOTSTARTED";
      for (const match of matches.filter(isUpcoming)) {
        checked.add(match);
        const choicesBefore = openChoices(match);
        while (match.details.status !== "FINISHED") {
          checkOpenMarkets(match);
          playMatch(match, 1000);
        }
        checkResults(match, choicesBefore);
      }
      clock.move(4 * 3_600_000);
      clock.tick();
    }
  }
});
