import { MarketList } from "../accordions/MarketList";
import { LeagueMarketEventCard } from "../events/LeagueMarketEventCard";
import type { SbkMarket } from "../markets/records";
import { useOfferedEvents } from "../markets/useOfferedEvents";
import { useSubMarketBar } from "../subMarkets/useSubMarketBar";
import { type LeagueLayoutProps, noGroups } from "./leagueTab";

const noMarkets: SbkMarket[] = [];

/** One market type in all of a league's games, to compare them. */
export function LeagueEventListMarketLayout({ league, events: listed, ...list }: LeagueLayoutProps) {
  const { activeSubMarket, bar } = useSubMarketBar({
    sportName: league.sport.name,
    marketCategories: list.category.data ?? noGroups,
    tabKey: list.tabKey,
  });
  const { events, eventMarkets } = useOfferedEvents(listed, activeSubMarket?.markets ?? noMarkets);
  return (
    <MarketList
      {...list}
      bar={bar}
      items={events}
      idOf={({ id }) => id}
      renderItem={(event) => (
        <LeagueMarketEventCard
          event={event}
          markets={eventMarkets[event.id] ?? noMarkets}
          testID={String(listed.indexOf(event))}
        />
      )}
    />
  );
}
