import { useStickyTabs } from "../../design/tabs/useStickyTabs";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { EventMarketList } from "../accordions/EventMarketList";
import { useEventMarketCategories } from "../events/eventMarkets";
import { useHasPublishedMarkets, usePublishedMarkets } from "../markets/marketSelectors";
import type { SbkMarket, SbkMarketGroup } from "../markets/records";
import { SubMarketTabs } from "../subMarkets/SubMarketTabs";
import { useActiveSubMarket } from "../subMarkets/useActiveSubMarket";
import { PlayerProp } from "./PlayerProp";

const noGroups: SbkMarketGroup[] = [];
const noMarkets: SbkMarket[] = [];

type Props = {
  event: SbkEvent;
  marketCategoryId: string;
  /** Whether the tab is in front. */
  enabled: boolean;
  tabKey: string;
};

/** The players of an event, each with a line of the chosen kind. */
export function PlayerPropLayout({ event, marketCategoryId, enabled, tabKey }: Props) {
  const category = useEventMarketCategories(event.id, marketCategoryId, enabled);
  const groups = category.data ?? noGroups;
  const { activeSubMarket, setActiveSubMarket } = useActiveSubMarket(groups);
  const markets = usePublishedMarkets(activeSubMarket?.markets ?? noMarkets);
  // The others stay in reach when the chosen kind has gone.
  const isOffered = useHasPublishedMarkets(groups);
  const { tabListRefs, headerOffset } = useStickyTabs();
  const choose = (subMarket: SbkMarketGroup) => {
    setActiveSubMarket(subMarket);
    // Another list begins at its top. A header that has gone stays away.
    tabListRefs.get(tabKey)?.scrollTo(headerOffset.value);
  };
  return (
    <EventMarketList
      event={event}
      category={category}
      tabKey={tabKey}
      items={markets}
      idOf={({ id }) => id}
      kindOf={({ layout }) => layout}
      renderItem={(market) => <PlayerProp market={market} event={event} />}
      bar={
        activeSubMarket && isOffered ? (
          <SubMarketTabs
            sportName={event.sport.name}
            marketCategories={groups}
            activeSubMarket={activeSubMarket}
            setActiveSubMarket={choose}
          />
        ) : null
      }
    />
  );
}
