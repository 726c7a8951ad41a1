import { useMemo } from "react";
import { MarketList } from "../accordions/MarketList";
import { usePublishedMarkets } from "../markets/marketSelectors";
import type { SbkMarket } from "../markets/records";
import { PlayerProp } from "../playerProps/PlayerProp";
import { useSubMarketBar } from "../subMarkets/useSubMarketBar";
import { type LeagueLayoutProps, noGroups } from "./leagueTab";

const noMarkets: SbkMarket[] = [];

/** The players of all of a league's games, each with a line of the chosen kind. */
export function LeaguePlayerPropLayout({ league, events, ...list }: LeagueLayoutProps) {
  const { activeSubMarket, bar } = useSubMarketBar({
    sportName: league.sport.name,
    marketCategories: list.category.data ?? noGroups,
    tabKey: list.tabKey,
  });
  const eventsById = useMemo(() => new Map(events.map((event) => [event.id, event])), [events]);
  const markets = usePublishedMarkets(activeSubMarket?.markets ?? noMarkets);
  return (
    <MarketList
      {...list}
      bar={bar}
      items={markets.filter(({ event_id, player }) => player && eventsById.has(event_id))}
      idOf={({ id }) => id}
      kindOf={({ layout }) => layout}
      renderItem={(market) => <PlayerProp market={market} event={eventsById.get(market.event_id)} hasEventInfo />}
    />
  );
}
