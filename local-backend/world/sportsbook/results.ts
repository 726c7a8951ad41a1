import { type Match, onMatchUpdate, totalsOf } from "../sports/matches.ts";
import { bets, type Leg, settleBetIfDecided } from "./bets.ts";
import { getWinningIndex } from "./markets.ts";

const isOver = ({ details }: Match) => details.status === "FINISHED";

/** Sets a leg's result if the plays so far decide it. */
function decideLeg(leg: Leg) {
  const { market, option, match } = leg;
  const winningIndex = getWinningIndex(market, totalsOf(match)); // -1 if all options have lost
  if (winningIndex !== undefined) leg.result = market.options[winningIndex]?.id === option.id ? "WON" : "LOST";
  else if (isOver(match)) leg.result = "PUSHED";
}

/** Decides the open legs on a match, and settles their bets. Only those on micro markets are decided during the game. */
export function settleBetsOn(match: Match) {
  const canBeDecided = ({ market }: Leg) => isOver(match) || market.is_micro_market;
  for (const bet of bets) {
    const openLegs = bet.legs.filter((leg) => leg.match === match && leg.result === "PENDING" && canBeDecided(leg));
    openLegs.forEach(decideLeg);
    if (openLegs.some(({ result }) => result !== "PENDING")) settleBetIfDecided(bet);
  }
}

onMatchUpdate(settleBetsOn);
