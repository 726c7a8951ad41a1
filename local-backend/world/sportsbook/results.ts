import { seededRandom, weighted } from "../random.ts";
import { type Match, onMatchUpdate } from "../sports/matches.ts";
import { bets, type Leg, settleBet } from "./bets.ts";
import type { Market, Option } from "./markets.ts";
import { periodsIn } from "./offer.ts";
import { periodsOf } from "./offers.ts";

/** What both sides have scored in the part of the match that a market is about. */
function scoresIn(match: Match, { code, params }: Market["market_type"]) {
  const { home_score, away_score, period_scores } = match.details;
  const regular = Array.from({ length: periodsOf(match) }, (_, index) => index + 1);
  const periods = periodsIn(params) ?? (code.includes("EXC_OT") ? regular : undefined);
  if (!periods) return { home: home_score, away: away_score };
  const counted = period_scores.filter((_, index) => periods.includes(index + 1));
  return {
    home: counted.reduce((sum, period) => sum + period.home_score, 0),
    away: counted.reduce((sum, period) => sum + period.away_score, 0),
  };
}

function wentToOvertime(match: Match) {
  const innings = Number(match.details.sport_specific.current_inning ?? 0);
  return Math.max(innings, match.details.period_scores.length) > periodsOf(match);
}

/** What no score tells, as what a player has done, is drawn by lot: always the same, and as likely as its price says. */
function drawnIn({ id, options }: Market) {
  const chances = options.map((option): [Option | undefined, number] => [option, 1 / option.odds]);
  const rest = 1 - chances.reduce((sum, [, chance]) => sum + chance, 0);
  return weighted(seededRandom(`result ${id}`), [...chances, [undefined, Math.max(0, rest)]]);
}

/** Above 0 the option has won, below 0 it has lost, and at 0 neither. */
function outcomeOf({ market, option, match }: Leg) {
  const { code, params } = option.option_type;
  const { home, away } = scoresIn(match, market.market_type);
  const { team_id, line: stated } = market.market_type.params;
  const line = Number(stated ?? 0);
  const points = team_id ? (team_id === match.home.id ? home : away) : home + away;
  const lead = home - away + line;
  const hasTie = market.options.some(({ option_type }) => option_type.code === "DRAW");
  const margin = params.TEAM ? away - home : home - away;
  const outcomes: Record<string, number> = {
    HOME: lead || (hasTie ? -1 : 0),
    AWAY: -lead || (hasTie ? -1 : 0),
    DRAW: lead ? -1 : 1,
    OVER: points - line,
    UNDER: line - points,
    ODD: points % 2 ? 1 : -1,
    EVEN: points % 2 ? -1 : 1,
    YES: wentToOvertime(match) ? 1 : -1,
    NO: wentToOvertime(match) ? -1 : 1,
    MARGIN: margin >= Number(params.LOWER_BOUND) && margin <= Number(params.UPPER_BOUND) ? 1 : -1,
    MARGIN_AND_ABOVE: margin >= Number(params.LOWER_BOUND) ? 1 : -1,
  };
  const isByLot = market.player || market.is_micro_market || market.market_type.code.includes("RACE_TO");
  return isByLot ? (option === drawnIn(market) ? 1 : -1) : (outcomes[code] ?? -1);
}

function decide(leg: Leg) {
  const outcome = outcomeOf(leg);
  leg.result = outcome === 0 ? "PUSHED" : outcome > 0 ? "WON" : "LOST";
}

/** Decides the open legs that are meant, and settles their bets. */
export function settle(isMeant: (leg: Leg) => boolean) {
  for (const bet of bets) {
    const legs = bet.legs.filter((leg) => leg.result === "PENDING" && isMeant(leg));
    legs.forEach(decide);
    if (legs.length) settleBet(bet);
  }
}

onMatchUpdate((match) => {
  if (match.details.status === "FINISHED") settle((leg) => leg.match === match);
});
