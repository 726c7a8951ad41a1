import type { SbkEvent } from "../../sports/sportsbook/events";
import { useEventMarketCategories } from "../markets/eventMarkets";
import { INITIAL_EXPAND_ACCORDION_COUNT, useFetchOnWithdrawal, usePublishedGroups } from "../markets/marketSelectors";
import { getMarketTypeId, type SbkMarketGroup } from "../markets/records";
import { MarketAccordion } from "./MarketAccordion";
import { EventMarketList } from "./MarketList";

const noGroups: SbkMarketGroup[] = [];

type Props = {
  event: SbkEvent;
  marketCategoryId: string;
  /** Whether the tab is focused. */
  enabled: boolean;
  tabKey: string;
};

/**
 * A category's markets, in a group for each type of market. The first groups are open. The service uses "market category" for both:
 * `marketCategoryId` is the tab's category, but `marketCategory` is one of its groups.
 */
export function MarketAccordionLayout({ event, marketCategoryId, enabled, tabKey }: Props) {
  const groupsQuery = useEventMarketCategories(event.id, marketCategoryId, enabled);
  const { data: allGroups = noGroups, refetch } = groupsQuery;
  const groups = usePublishedGroups(allGroups);
  useFetchOnWithdrawal(allGroups, groups.length, refetch);
  return (
    <EventMarketList
      event={event}
      marketsQuery={groupsQuery}
      tabKey={tabKey}
      items={groups}
      keyExtractor={({ market_type }) => getMarketTypeId(market_type)}
      getItemType={({ layout }) => layout}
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
