import type { SbkEvent } from "../../sports/sportsbook/events";
import { EventMarketList } from "../accordions/MarketList";
import { eventCategoryQuery } from "../markets/eventMarkets";
import { INITIAL_EXPAND_ACCORDION_COUNT } from "../markets/marketSelectors";
import { MicroMarketAccordion } from "./MicroMarketAccordion";
import { useMicroMarketOrder, useMicroMarkets, useSubscribeEventNewMarket } from "./microMarketCache";

type Props = {
  event: SbkEvent;
  marketCategoryId: string;
  marketCategoryType: string;
  /** Whether the tab is focused. */
  enabled: boolean;
  tabKey: string;
};

/** The markets about the next plays or pitches of a game. */
export function MicroMarketLayout({ event, marketCategoryId, marketCategoryType, enabled, tabKey }: Props) {
  useSubscribeEventNewMarket(event.id, marketCategoryId, marketCategoryType, enabled);
  const marketsQuery = useMicroMarkets(eventCategoryQuery(event.id, marketCategoryId), {
    listId: event.id,
    categoryType: marketCategoryType,
    enabled,
  });
  return (
    <EventMarketList
      event={event}
      marketsQuery={marketsQuery}
      tabKey={tabKey}
      items={useMicroMarketOrder(event.id, marketCategoryType)}
      keyExtractor={(id) => id}
      renderItem={(id, index) => (
        <MicroMarketAccordion
          microMarketId={id}
          event={event}
          isExpanded={index < INITIAL_EXPAND_ACCORDION_COUNT}
          testID={`microMarket-${index}`}
        />
      )}
    />
  );
}
