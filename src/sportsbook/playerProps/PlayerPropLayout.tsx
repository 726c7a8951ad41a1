import type { SbkEvent } from "../../sports/sportsbook/events";
import { EventMarketList } from "../accordions/MarketList";
import { useEventMarketCategories } from "../markets/eventMarkets";
import { usePublishedMarkets } from "../markets/marketSelectors";
import type { SbkMarket, SbkMarketGroup } from "../markets/records";
import { useSubMarketBar } from "../subMarkets/useSubMarketBar";
import { PlayerProp } from "./PlayerProp";

const noGroups: SbkMarketGroup[] = [];
const noMarkets: SbkMarket[] = [];

type Props = {
  event: SbkEvent;
  marketCategoryId: string;
  /** Whether the tab is focused. */
  enabled: boolean;
  tabKey: string;
};

/** An event's players, each with its market of the chosen type. */
export function PlayerPropLayout({ event, marketCategoryId, enabled, tabKey }: Props) {
  const marketsQuery = useEventMarketCategories(event.id, marketCategoryId, enabled);
  const { activeSubMarket, bar } = useSubMarketBar({
    sportName: event.sport.name,
    marketCategories: marketsQuery.data ?? noGroups,
    tabKey,
  });
  return (
    <EventMarketList
      event={event}
      marketsQuery={marketsQuery}
      tabKey={tabKey}
      items={usePublishedMarkets(activeSubMarket?.markets ?? noMarkets).filter(({ player }) => player)}
      keyExtractor={({ id }) => id}
      getItemType={({ layout }) => layout}
      renderItem={(market) => <PlayerProp market={market} event={event} />}
      bar={bar}
    />
  );
}
