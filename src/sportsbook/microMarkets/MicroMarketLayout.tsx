import { useLayoutEffect, useRef } from "react";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { EventMarketList } from "../accordions/EventMarketList";
import { getEventMarketCategories, useEventMarketCategories } from "../events/eventMarkets";
import { useMarketCacheStore } from "../markets/marketCache";
import { INITIAL_EXPAND_ACCORDION_COUNT } from "../markets/marketSelectors";
import { MicroMarketAccordion } from "./MicroMarketAccordion";
import { useMicroMarketCacheStore, useMicroMarketOrder, useSubscribeEventNewMarket } from "./microMarketCache";

const { populate } = useMicroMarketCacheStore.getState().actions;

/** Reads the category into the cache of micro-markets. New ones are pushed, so nothing is read by the clock. */
function useMicroMarkets(eventId: string, categoryId: string, categoryType: string, enabled: boolean) {
  /** When the newest answer was asked for. One that was read ahead is older than all that was pushed. */
  const sent = useRef(0);
  const category = useEventMarketCategories(eventId, categoryId, enabled, {
    refetchInterval: false,
    async queryFn() {
      const moment = useMarketCacheStore.getState().actions.now();
      const groups = await getEventMarketCategories(eventId, categoryId);
      sent.current = moment;
      return groups;
    },
  });
  const { data } = category;
  useLayoutEffect(() => {
    if (data) populate(data, eventId, categoryType, sent.current);
  }, [data, eventId, categoryType]);
  return category;
}

type Props = {
  event: SbkEvent;
  marketCategoryId: string;
  marketCategoryType: string;
  /** Whether the tab is in front. */
  enabled: boolean;
  tabKey: string;
};

/** The markets about the next moments of a game, each in its place from one moment to the next. */
export function MicroMarketLayout({ event, marketCategoryId, marketCategoryType, enabled, tabKey }: Props) {
  useSubscribeEventNewMarket(event.id, marketCategoryId, marketCategoryType, enabled);
  const category = useMicroMarkets(event.id, marketCategoryId, marketCategoryType, enabled);
  return (
    <EventMarketList
      event={event}
      category={category}
      tabKey={tabKey}
      items={useMicroMarketOrder(event.id, marketCategoryType)}
      idOf={(id) => id}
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
