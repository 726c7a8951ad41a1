import type { SbkEvent } from "../../sports/sportsbook/events";
import { EventMarketList } from "../accordions/EventMarketList";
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
  /** Whether the tab is in front. */
  enabled: boolean;
  tabKey: string;
};

/** The players of an event, each with a line of the chosen kind. */
export function PlayerPropLayout({ event, marketCategoryId, enabled, tabKey }: Props) {
  const category = useEventMarketCategories(event.id, marketCategoryId, enabled);
  const { activeSubMarket, bar } = useSubMarketBar({
    sportName: event.sport.name,
    marketCategories: category.data ?? noGroups,
    tabKey,
  });
  return (
    <EventMarketList
      event={event}
      category={category}
      tabKey={tabKey}
      items={usePublishedMarkets(activeSubMarket?.markets ?? noMarkets)}
      idOf={({ id }) => id}
      kindOf={({ layout }) => layout}
      renderItem={(market) => <PlayerProp market={market} event={event} />}
      bar={bar}
    />
  );
}
