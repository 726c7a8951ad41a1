import { useRef } from "react";
import { useShallow } from "zustand/react/shallow";
import { shallow } from "zustand/shallow";
import { useSbkBetSlipStore } from "../betslip/betSlipStore";
import type { BetSlipEvent, BetSlipMarket, BetSlipOption } from "../betslip/slip";
import { useMarketName, useOptionName } from "../markets/names";

/** The records from which the names of an option and its market are formed. */
export type SelectionRecords = {
  event: BetSlipEvent;
  market: BetSlipMarket;
  option: Pick<BetSlipOption, "description" | "optionType">;
};

export const useSlipOptionName = ({ event, market, option }: SelectionRecords, isDisplayFullName = false) =>
  useOptionName({
    optionType: option.optionType,
    marketType: market.marketType,
    homeTeam: event.home_team,
    awayTeam: event.away_team,
    sportName: event.sport.name,
    fallback: option.description,
    isDisplayFullName,
  });

/** Includes the player. Without one, it includes the team or, for a micro market, the play or pitch. */
export const useSlipMarketName = ({ event, market }: Pick<SelectionRecords, "event" | "market">) =>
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

const nameFieldsOf = (option?: BetSlipOption) =>
  option && { description: option.description, optionType: option.optionType };

const withoutDetails = (event?: BetSlipEvent) => ({ ...event, event_details: undefined });

/** Returns an event of the slip. New scores and times cause no rerender, because cards read them from the live store. */
export function useSlipEvent(eventId = "") {
  const last = useRef<BetSlipEvent>(undefined);
  return useSbkBetSlipStore(({ events }) => {
    const event = events[eventId];
    if (!shallow(withoutDetails(event), withoutDetails(last.current))) last.current = event;
    return last.current;
  });
}

/** Returns a selection's records. A changed price causes no rerender. */
export function useSelectionRecords(selectionId: string): SelectionRecords | undefined {
  const selection = useSbkBetSlipStore(({ selections }) => selections[selectionId]);
  const event = useSlipEvent(selection?.eventId);
  const market = useSbkBetSlipStore(({ markets }) => markets[selection?.marketId ?? ""]);
  const option = useSbkBetSlipStore(useShallow(({ options }) => nameFieldsOf(options[selectionId])));
  return event && market && option ? { event, market, option } : undefined;
}
