import { useLayoutEffect, useMemo } from "react";
import { StyleSheet, View } from "react-native";
import { WhenLoaded } from "../../design/loading/WhenLoaded";
import { Text } from "../../design/primitives/Text";
import { Screen } from "../../design/screen/Screen";
import { ScreenNavBar } from "../../design/screen/ScreenNavBar";
import { StickyBar, StickyHeader, StickyTopTabBar } from "../../design/tabs/StickyHeader";
import { StickyTabsProvider } from "../../design/tabs/StickyTabsProvider";
import { TAB_HEIGHT } from "../../design/tabs/topTabs";
import { useStickyTabs } from "../../design/tabs/useStickyTabs";
import { common } from "../../design/tokens/common";
import { queryClient } from "../../foundation/rest/queryClient";
import { useTranslation } from "../../foundation/texts/texts";
import { MarketsUnavailable } from "../accordions/MarketsUnavailable";
import { MarketListTabs } from "../eventPage/MarketListTabs";
import { useConfiguredLeagues } from "../events/featuredLeagues";
import { eventsQuery, getMainCategoryId, leagueMarketsQuery, leagueQuery, useAllLeagues } from "../markets/catalogue";
import { LiveLeagueMarket } from "./LiveLeagueMarket";

const TITLE_HEIGHT = 40;
/** Includes the tabs' margin. */
const TABS_HEIGHT = TAB_HEIGHT + 1;

async function prefetchLiveLeague(leagueId: string) {
  const live = true;
  void queryClient.prefetchQuery(eventsQuery({ leagueId, live }));
  try {
    const { data: league } = await queryClient.fetchQuery(leagueQuery(leagueId));
    const marketCategoryId = getMainCategoryId(league);
    if (marketCategoryId) await queryClient.prefetchQuery(leagueMarketsQuery({ leagueId, marketCategoryId, live }));
  } catch {
    // The screen reads it again. The query cache logs it.
  }
}

type Props = {
  leagues: { id: string; name: string }[];
  refetchLeagues: () => Promise<unknown>;
};

function LeaguesWithLiveEventsTab({ leagues, refetchLeagues }: Props) {
  const tabs = useMemo(() => leagues.map(({ id, name }) => ({ key: id, title: name })), [leagues]);
  const hasTabBar = tabs.length > 1;
  const { updateHeaderHeight, stickyBarHeight } = useStickyTabs();
  const headerHeight = hasTabBar ? TABS_HEIGHT : TITLE_HEIGHT;
  // The row of tabs, or the title of the only league, takes the place of the header. No further row of tabs is below it.
  useLayoutEffect(() => updateHeaderHeight(headerHeight, /* tabsHeight */ 0), [updateHeaderHeight, headerHeight]);
  return (
    <>
      {hasTabBar ? null : (
        <StickyHeader style={styles.header}>
          <Text variant="headlineMedium" role="heading" numberOfLines={1} style={styles.title}>
            {tabs[0]?.title}
          </Text>
        </StickyHeader>
      )}
      <MarketListTabs
        tabs={tabs}
        routeName="LeagueWithLiveEvents"
        fillWidth
        prefetch={({ key }) => void prefetchLiveLeague(key)}
        tabBar={(bar) => <StickyTopTabBar {...bar} top={stickyBarHeight} />}
      >
        {({ key }) => <LiveLeagueMarket leagueId={key} refetchLeagues={refetchLeagues} />}
      </MarketListTabs>
    </>
  );
}

/** The leagues with live games, with the order and labels that are configured for the user's US state. */
export function useLeaguesWithLiveEvents() {
  const { data: allLeagues, ...query } = useAllLeagues();
  const configuredLeagues = useConfiguredLeagues();
  const data = useMemo(
    () =>
      allLeagues &&
      configuredLeagues.flatMap(({ id, label }) => {
        const league = allLeagues.find((each) => each.id === id);
        return league && league.live_event_count > 0 ? { id, name: label || league.name } : [];
      }),
    [allLeagues, configuredLeagues],
  );
  return { leagues: { ...query, data }, refetchLeagues: query.refetch };
}

function LiveLeagues() {
  const { t } = useTranslation("league_hub_sbk");
  const { leagues, refetchLeagues } = useLeaguesWithLiveEvents();
  return (
    <WhenLoaded
      query={leagues}
      changes="live"
      isEmpty={({ length }) => length === 0}
      empty={<MarketsUnavailable description={t("category_markets_unavailable_description")} paddingHorizontal={16} />}
    >
      {(liveLeagues) => <LeaguesWithLiveEventsTab leagues={liveLeagues} refetchLeagues={refetchLeagues} />}
    </WhenLoaded>
  );
}

export default function LiveHubScreen() {
  const { t } = useTranslation("common");
  return (
    <Screen>
      <StickyTabsProvider hasBar headerHeight={TABS_HEIGHT}>
        <StickyBar>
          <ScreenNavBar title={t("live")} />
        </StickyBar>
        <View style={styles.belowBar}>
          <LiveLeagues />
        </View>
      </StickyTabsProvider>
    </Screen>
  );
}

const styles = StyleSheet.create({
  belowBar: { flex: 1, overflow: "hidden" },
  header: { height: TITLE_HEIGHT },
  title: { ...common.narrow, paddingHorizontal: 16 },
});
