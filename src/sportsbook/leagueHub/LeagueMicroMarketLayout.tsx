import { useMemo, useState } from "react";
import { MarketList } from "../accordions/MarketList";
import { leagueMarketsQuery } from "../markets/catalogue";
import { useSubscribeLeagueNewMarket } from "../microMarkets/microMarketCache";
import { useMicroMarkets } from "../microMarkets/useMicroMarkets";
import { type LeagueTab, noGroups } from "./leagueTab";
import { MicroMarketChipBar } from "./MicroMarketChipBar";
import { MicroMarketEventCard } from "./MicroMarketEventCard";
import { groupMicroMarkets, type MicroMarketRow } from "./microMarketRows";

const noRows: MicroMarketRow[] = [];

type Props = LeagueTab & {
  marketCategoryId: string;
  marketCategoryType: string;
  /** Whether the tab is in front. */
  enabled: boolean;
};

/** What can be bet on about the next moment of each of a league's games. */
export function LeagueMicroMarketLayout({
  league,
  events,
  marketCategoryId,
  marketCategoryType,
  enabled,
  ...list
}: Props) {
  useSubscribeLeagueNewMarket(league.id, marketCategoryId, enabled);
  const category = useMicroMarkets(leagueMarketsQuery({ leagueId: league.id, marketCategoryId }), {
    place: `league-${league.id}`,
    categoryType: marketCategoryType,
    enabled,
    // No push tells of a game that joins the others.
    refetchInterval: 30_000,
  });
  const { data: groups = noGroups } = category;
  const { chipItems, data } = useMemo(() => groupMicroMarkets(events, groups), [events, groups]);
  const [activeId, setActiveId] = useState<string>();
  const active = chipItems.find(({ id }) => id === activeId) ?? chipItems[0];
  return (
    <MarketList
      {...list}
      category={category}
      items={(active && data.get(active.id)) ?? noRows}
      idOf={({ event }) => event.id}
      kindOf={({ market }) => market.layout}
      renderItem={({ event, market }, index) => (
        <MicroMarketEventCard event={event} market={market} testID={String(index)} />
      )}
      bar={
        active ? (
          <MicroMarketChipBar
            sportName={league.sport.name}
            chipItems={chipItems}
            activeMicroMarket={active}
            setActiveMicroMarket={({ id }) => setActiveId(id)}
          />
        ) : null
      }
    />
  );
}
