import { useShallow } from "zustand/react/shallow";
import { useSbkBetSlipStore } from "../betslip/betSlipStore";
import type { BetSlipEvent, BetSlipMarket, BetSlipOption } from "../betslip/slip";
import { useMarketName } from "../markets/marketNames";
import { useOptionName } from "../markets/optionNames";

export type Named = {
  event: BetSlipEvent;
  market: BetSlipMarket;
  option: Pick<BetSlipOption, "description" | "optionType">;
};

/** What the slip calls an option. */
export const useSlipOptionName = ({ event, market, option }: Named, isDisplayFullName = false) =>
  useOptionName({
    optionType: option.optionType,
    marketType: market.marketType,
    homeTeam: event.home_team,
    awayTeam: event.away_team,
    sportName: event.sport.name,
    fallback: option.description,
    isDisplayFullName,
  });

/** What the slip calls a market: with its player or team, or with the moment of the game that it is about. */
export const useSlipMarketName = ({ event, market }: Pick<Named, "event" | "market">) =>
  useMarketName({
    sportName: event.sport.name,
    event,
    player: market.player,
    marketType: market.marketType,
    fallback: market.description,
    appendPlayerName: true,
    appendTeamName: !market.isMicroMarket,
    appendMicroMarketDescription: market.isMicroMarket,
    isExtendedName: true,
  });

const nameOf = (option?: BetSlipOption) => option && { description: option.description, optionType: option.optionType };

/** The records of a selection, which are on the slip as long as it is. A moved price leaves them as they are. */
export function useSelectionRecords(selectionId: string): Named | undefined {
  const selection = useSbkBetSlipStore(({ selections }) => selections[selectionId]);
  const event = useSbkBetSlipStore(({ events }) => events[selection?.eventId ?? ""]);
  const market = useSbkBetSlipStore(({ markets }) => markets[selection?.marketId ?? ""]);
  const option = useSbkBetSlipStore(useShallow(({ options }) => nameOf(options[selectionId])));
  return event && market && option ? { event, market, option } : undefined;
}
