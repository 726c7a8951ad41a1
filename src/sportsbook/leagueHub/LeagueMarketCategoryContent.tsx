import { useIsFocused } from "@react-navigation/native";
import { memo, useMemo } from "react";
import { MarketList } from "../accordions/MarketList";
import { useLeagueMarkets } from "../markets/catalogue";
import { usePublishedMarkets } from "../markets/marketSelectors";
import type { SbkMarket } from "../markets/records";
import { useSubscribeLeagueOddsUpdate } from "../markets/subscriptions";
import { isMicroMarketCategory } from "../microMarkets/microMarketCache";
import { PlayerProp } from "../playerProps/PlayerProp";
import { useSubMarketBar } from "../subMarkets/useSubMarketBar";
import { LeagueEventListMarketLayout } from "./LeagueEventListMarketLayout";
import { LeagueMicroMarketLayout } from "./LeagueMicroMarketLayout";
import { type LeagueLayoutProps, type LeagueTab, noGroups } from "./leagueTab";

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

type Props = LeagueTab & { marketCategoryId: string; marketCategoryType: string };
type ContentProps = Props & { enabled: boolean };

function ReadContent({ marketCategoryId, marketCategoryType, enabled, ...tab }: ContentProps) {
  const category = useLeagueMarkets({ leagueId: tab.league.id, marketCategoryId }, undefined, enabled);
  const Layout = marketCategoryType === "player_props" ? LeaguePlayerPropLayout : LeagueEventListMarketLayout;
  return <Layout {...tab} category={category} />;
}

/** One tab of a league's page. It follows its prices while it is in front. */
export const LeagueMarketCategoryContent = memo(function LeagueMarketCategoryContent(props: Props) {
  const enabled = useIsFocused();
  useSubscribeLeagueOddsUpdate(props.league.id, props.marketCategoryId, enabled);
  const Content = isMicroMarketCategory(props.marketCategoryType) ? LeagueMicroMarketLayout : ReadContent;
  return <Content {...props} enabled={enabled} />;
});
