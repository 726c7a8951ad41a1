import { endingsOf } from "../sports/forecast.ts";
import type { GameTotals } from "../sports/games/gameTotals.ts";
import { findMatch, type Match } from "../sports/matches.ts";
import { getWinningIndex, type Market, type Option } from "./markets.ts";

type Choice = { market: Market; option: Option };

/** Returns a key for what a market is about. All its lines share it. */
const subjectOf = ({ market_type: { code, params }, player }: Market) =>
  [code, player?.id, params.team_id, params.half, params.period].join();

/**
 * Returns the odds of a combination within one game. Returns undefined if its selections exclude each other, are about the
 * same thing, or are on the next plays.
 */
export function sameGameOdds(choices: Choice[]) {
  const match = findMatch(choices[0]?.market.event_id);
  const subjects = new Set(choices.map(({ market }) => subjectOf(market)));
  if (!match || subjects.size < choices.length) return undefined;
  if (choices.some(({ market }) => market.is_micro_market)) return undefined;
  const endings = endingsOf(match);
  const isWon = ({ market, option }: Choice, ending: GameTotals) =>
    market.options[getWinningIndex(market, ending) ?? -1]?.id === option.id;
  const probabilityOf = (wanted: Choice[]) =>
    endings.filter((ending) => wanted.every((choice) => isWon(choice, ending))).length / endings.length;

  const probability = probabilityOf(choices);
  if (!probability) return undefined;
  const probabilityIfIndependent = choices.reduce((product, choice) => product * probabilityOf([choice]), 1);
  // Outcomes that often occur together pay less than the product of their odds, others pay more.
  const correlationFactor = probabilityIfIndependent / probability;
  let odds = correlationFactor;
  for (const { option } of choices) odds *= option.odds;
  const highestSingleOdds = Math.max(...choices.map(({ option }) => option.odds));
  return Math.max(Math.round(odds * 100) / 100, highestSingleOdds);
}

/** The id of the one game that doesn't allow combinations. */
const gameWithoutCombinations = "nhl-10";
export const allowsSameGame = ({ fantasyId }: Match) => fantasyId !== gameWithoutCombinations;
