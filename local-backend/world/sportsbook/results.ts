import { type Match, onMatchUpdate, tallyOf } from "../sports/matches.ts";
import { bets, type Leg, settleBet } from "./bets.ts";
import { winnerIn } from "./markets.ts";

const isOver = ({ details }: Match) => details.status === "FINISHED";

/** Returns a leg's result from the score and the plays so far. */
function decide(leg: Leg) {
  const { market, option, match } = leg;
  const winner = winnerIn(market, tallyOf(match));
  if (winner !== undefined) leg.result = market.options[winner]?.id === option.id ? "WON" : "LOST";
  else if (isOver(match)) leg.result = "PUSHED";
}

/** Decides the open legs on a match as far as results are known, and settles their bets. */
export function settle(match: Match) {
  for (const bet of bets) {
    const legs = bet.legs.filter(
      (leg) => leg.match === match && leg.result === "PENDING" && (isOver(match) || leg.market.is_micro_market),
    );
    legs.forEach(decide);
    if (legs.some(({ result }) => result !== "PENDING")) settleBet(bet);
  }
}

onMatchUpdate(settle);
