import type { PlacedBetEvent, PlacedBetSelection } from "../betslip/placedBets";
import type { MarketNameRequest } from "../markets/marketNames";
import type { OptionNameRequest } from "../markets/optionNames";

export type PlacedLeg = { event: PlacedBetEvent; selection: PlacedBetSelection };

/** What the option of a leg is called: for `useOptionName`. */
export const optionNameOf = ({ event, selection: { option, market } }: PlacedLeg): OptionNameRequest => ({
  optionType: option.option_type,
  marketType: market.market_type,
  homeTeam: event.home_team,
  awayTeam: event.away_team,
  sportName: event.sport.name,
  fallback: option.description,
});

/** What its market is called, with the player or the moment of the game that it is about: for `useMarketName`. */
export const marketNameOf = ({ event, selection: { market } }: PlacedLeg): MarketNameRequest => ({
  sportName: event.sport.name,
  event,
  marketType: market.market_type,
  player: market.player,
  fallback: market.description,
  appendPlayerName: true,
  appendMicroMarketDescription: market.is_micro_market,
  isExtendedName: true,
});
