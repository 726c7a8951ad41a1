import { type Match, onMatchUpdate } from "../sports/matches.ts";
import { bets, type Leg, settleBet } from "./bets.ts";

const regularPeriods = { "American Football": 4, Basketball: 4, "Ice Hockey": 3, Baseball: 9 };

function wentToOvertime({ sport, details }: Match) {
  const innings = Number(details.sport_specific.current_inning ?? 0);
  return Math.max(innings, details.period_scores.length) > regularPeriods[sport];
}

/** Above 0 the market's first option has won, below 0 the second, and at 0 neither. */
function outcomeOf({ market_type: { code, params } }: Leg["market"], match: Match) {
  const { home_score, away_score } = match.details;
  const line = Number(params.line ?? 0);
  if (code.endsWith("OVER_UNDER")) return home_score + away_score - line;
  if (code.endsWith("ODD_EVEN")) return (home_score + away_score) % 2 ? 1 : -1;
  if (code === "TO_GO_TO_OVERTIME") return wentToOvertime(match) ? 1 : -1;
  return home_score - away_score + line;
}

function decide(leg: Leg) {
  const outcome = outcomeOf(leg.market, leg.match);
  if (outcome === 0) leg.result = "PUSHED";
  else leg.result = leg.option === leg.market.options[outcome > 0 ? 0 : 1] ? "WON" : "LOST";
}

onMatchUpdate((match) => {
  if (match.details.status !== "FINISHED") return;
  for (const bet of bets) {
    const legs = bet.legs.filter((leg) => leg.match === match && leg.result === "PENDING");
    legs.forEach(decide);
    if (legs.length) settleBet(bet);
  }
});
