import type { PlacedBetSelection } from "./placedBets";
import type { BetSlipEvent, SelectionInput } from "./slip";

type Described = Pick<PlacedBetSelection, "option" | "market" | "odds"> & { event: BetSlipEvent };

/** What the slip holds of an option that a service has described. */
export function describeSelection({ option, market, odds, event }: Described): SelectionInput {
  const { id, start_time, home_team, away_team, is_sgp_enabled, sport, event_details, status } = event;
  return {
    option: {
      id: option.id,
      description: option.description,
      odds,
      originalOdds: odds,
      marketId: market.id,
      optionType: option.option_type,
      status: option.status,
    },
    market: {
      id: market.id,
      description: market.description,
      eventId: id,
      marketType: market.market_type,
      player: market.player,
      isMicroMarket: market.is_micro_market,
      published: market.published,
    },
    event: { id, start_time, home_team, away_team, is_sgp_enabled, sport, event_details, status },
  };
}
