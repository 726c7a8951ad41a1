import { memo } from "react";
import { useMovingRows } from "../../design/primitives/useSeenPress";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { EventMarketList } from "../accordions/EventMarketList";
import { MarketSection } from "../accordions/MarketSection";
import { eventCategoryQuery } from "../markets/eventMarkets";
import { INITIAL_EXPAND_ACCORDION_COUNT, useIsMarketPublished, useMarketStatus } from "../markets/marketSelectors";
import type { SbkMarket } from "../markets/records";
import { useMicroMarket, useMicroMarketOrder, useSubscribeEventNewMarket } from "./microMarketCache";
import { useMicroMarkets } from "./useMicroMarkets";

type MicroMarketAccordionProps = { event: SbkEvent; isExpanded: boolean; testID?: string };

function CurrentMarket({ market, ...section }: MicroMarketAccordionProps & { market: SbkMarket }) {
  const isPublished = useIsMarketPublished(market);
  const isSuspended = useMarketStatus(market.id) === "SUSPENDED";
  // The next market's buttons come under a finger that was meant for the last one's.
  useMovingRows(market.id);
  return (
    <MarketSection
      {...section}
      markets={[market]}
      layout={market.layout}
      showDescription={isPublished && !isSuspended}
    />
  );
}

/** What can be bet on about the next moment of a game. It stays in its place, and as open as it is, from one to the next. */
export const MicroMarketAccordion = memo(function MicroMarketAccordion({
  microMarketId,
  ...section
}: MicroMarketAccordionProps & { microMarketId: string }) {
  const market = useMicroMarket(microMarketId);
  return market ? <CurrentMarket {...section} market={market} /> : null;
});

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
  const category = useMicroMarkets(eventCategoryQuery(event.id, marketCategoryId), {
    place: event.id,
    categoryType: marketCategoryType,
    enabled,
  });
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
