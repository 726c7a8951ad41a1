import type { SbkEvent } from "../../sports/sportsbook/events";
import { useEventMarketCategories } from "../markets/eventMarkets";
import { INITIAL_EXPAND_ACCORDION_COUNT, usePublishedGroups } from "../markets/marketSelectors";
import { marketTypeId } from "../markets/marketTypeId";
import type { SbkMarketGroup } from "../markets/records";
import { EventMarketList } from "./EventMarketList";
import { MarketAccordion } from "./MarketAccordion";

const none: SbkMarketGroup[] = [];

type Props = {
  event: SbkEvent;
  marketCategoryId: string;
  /** Whether the tab is in front. */
  enabled: boolean;
  tabKey: string;
};

/** The markets of a category by type. The first of them are open. */
export function MarketAccordionLayout({ event, marketCategoryId, enabled, tabKey }: Props) {
  const category = useEventMarketCategories(event.id, marketCategoryId, enabled);
  return (
    <EventMarketList
      event={event}
      category={category}
      tabKey={tabKey}
      items={usePublishedGroups(category.data ?? none)}
      idOf={({ market_type }) => marketTypeId(market_type)}
      kindOf={({ layout }) => layout}
      renderItem={(group, index) => (
        <MarketAccordion
          marketCategory={group}
          event={event}
          isExpanded={index < INITIAL_EXPAND_ACCORDION_COUNT}
          testID={`market-${index}`}
        />
      )}
    />
  );
}
