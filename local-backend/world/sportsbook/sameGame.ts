import { forecast } from "../sports/forecast.ts";
import { findMatch, type Match } from "../sports/matches.ts";
import { type Market, type Option, winnerIn } from "./markets.ts";

type Choice = { market: Market; option: Option };

const typeOf = ({ market_type: { code, params }, player }: Market) =>
  [code, player?.id, params.team_id, params.half, params.period].join();

/**
 * Returns the price of a combination within one game, or undefined if its selections exclude each other, are about the same
 * thing, or are on its next plays.
 */
export function sameGameOdds(choices: Choice[]) {
  const match = findMatch(choices[0]?.market.event_id);
  const types = new Set(choices.map(({ market }) => typeOf(market)));
  if (!match || types.size < choices.length || choices.some(({ market }) => market.is_micro_market)) return undefined;
  const { endings } = forecast(match, { homeEdge: 0, extraPoints: 0 });
  const isWon = ({ market, option }: Choice, ending: (typeof endings)[number]) =>
    market.options[winnerIn(market, ending) ?? -1]?.id === option.id;
  const shareOf = (wanted: Choice[]) =>
    endings.filter((ending) => wanted.every((choice) => isWon(choice, ending))).length / endings.length;
  const together = shareOf(choices);
  if (!together) return undefined;
  // Correlated outcomes pay less than the product of their odds, opposed ones pay more.
  const unrelated = choices.reduce((product, choice) => product * shareOf([choice]), 1);
  const odds = choices.reduce((product, { option }) => product * option.odds, unrelated / together);
  return Math.max(Math.round(odds * 100) / 100, ...choices.map(({ option }) => option.odds));
}

/** One game doesn't allow combinations. */
export const allowsSameGame = ({ fantasyId }: Match) => fantasyId !== "nhl-10";
