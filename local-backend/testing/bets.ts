import assert from "node:assert/strict";
import { matches } from "../world/sports/matches.ts";
import { marketsOf } from "../world/sportsbook/markets.ts";

/** Returns an upcoming game with two options to bet on: that the home team wins, and that the total is over the main line. */
export function findUpcomingGame() {
  const match = matches.find(({ details }) => details.status === "NOTSTARTED");
  assert.ok(match);
  const findFirstOption = (type: "RESULT" | "OVER_UNDER") => {
    const market = marketsOf(match).find(
      ({ market_type, is_main_line }) => market_type.code.endsWith(type) && is_main_line,
    );
    assert.ok(market?.options[0]);
    return { market, option: market.options[0] };
  };
  return { match, homeWin: findFirstOption("RESULT"), over: findFirstOption("OVER_UNDER") };
}

/** Returns a request for a $10 bet. */
export function aBetRequest({ market, option }: ReturnType<typeof findUpcomingGame>["homeWin"], changes: object = {}) {
  const part = {
    fixture_id: market.event_id,
    side_bet_id: market.id,
    winner_id: option.id,
    type: "WIN",
    order: 1,
    odds: option.odds,
    starting_price: false,
    best_odds_guaranteed: false,
  };
  return {
    currency: "USD",
    channel: "ANDROID",
    is_fixed_odds: true,
    bet_type: "SINGLE",
    stake_per_line: 10,
    use_free_money: false,
    selections: [{ selection_type: "WIN", parts: [part] }],
    ...changes,
  };
}
