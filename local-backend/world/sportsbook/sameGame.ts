import type { Match } from "../sports/matches.ts";
import type { Market, Option } from "./markets.ts";

type Choice = { market: Market; option: Option };

/** What happens in one game belongs together, so a combination pays less than its legs would. */
const related = 0.85;

/** The price of several things happening in one game; none where they can't, or say the same twice. */
export function sameGameOdds(choices: Choice[]) {
  const types = new Set(choices.map(({ market }) => market.market_type.code));
  if (types.size < choices.length) return undefined;
  const odds = choices.reduce((product, { option }) => product * option.odds, related);
  return Math.max(1.01, Math.round(odds * 100) / 100);
}

/** One game takes no combinations. */
export const allowsSameGame = ({ fantasyId }: Match) => fantasyId !== "nhl-10";
