import { type ParamListBase, useRoute } from "@react-navigation/native";
import { memo, useEffect } from "react";
import { useWindowDimensions } from "react-native";
import { MaxWidthWrapper } from "../../../design/screen/MaxWidthWrapper";
import {
  createTopTabs,
  SCROLLABLE_TOP_TAB_BAR_CONFIG,
  TAB_BAR_ITEM_STYLE,
  TopTabBar,
  type TopTabBarProps,
} from "../../../design/tabs/topTabs";
import { common } from "../../../design/tokens/common";
import { isWeb, MAX_WEB_WIDTH } from "../../../device/platform/platform";
import { AnalyticsEvent } from "../../../foundation/analytics/events";
import KivoAnalytics from "../../../foundation/analytics/KivoAnalytics";
import type { League } from "../../../foundation/graphql/enumerations";
import type { LeagueConfig } from "../../leagues/leagueConfigs";
import { SearchResults } from "./SearchResults";

const Tabs = createTopTabs<ParamListBase>();

/** The route's name is the league's code. */
const LeagueTab = () => <SearchResults league={useRoute().name as League} />;

function TabBar(bar: TopTabBarProps) {
  const { routeNames, index } = bar.state;
  const league = routeNames[index];
  const leagues = routeNames.join();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new list of leagues counts as a new selection
  useEffect(() => {
    KivoAnalytics.trackEvent(AnalyticsEvent.SEARCH_LEAGUE_SELECTED, { league });
  }, [league, leagues]);
  return (
    <MaxWidthWrapper>
      <TopTabBar {...bar} customEdges={[]} forceShowOneTab />
    </MaxWidthWrapper>
  );
}

/** One tab for each league. Memoised, because rendering the navigator would interrupt a swipe. */
export const SearchTabs = memo(function SearchTabs({ leagues }: { leagues: readonly LeagueConfig[] }) {
  const { width } = useWindowDimensions();
  const availableWidth = isWeb ? Math.min(width, MAX_WEB_WIDTH) : width;
  return (
    <Tabs.Navigator
      keyboardDismissMode="none"
      screenOptions={{
        ...SCROLLABLE_TOP_TAB_BAR_CONFIG,
        tabBarItemStyle: {
          ...TAB_BAR_ITEM_STYLE,
          width: "auto",
          minWidth: availableWidth / leagues.length,
          flexGrow: 1,
        },
        sceneStyle: common.backgroundColorTransparent,
        lazy: true,
      }}
      tabBar={(bar) => <TabBar {...bar} customWidth={availableWidth} />}
    >
      {leagues.map(({ league, label }) => (
        <Tabs.Screen
          key={league}
          name={league}
          component={LeagueTab}
          options={{ title: label ?? league, tabBarButtonTestID: `searchTab-${league}` }}
        />
      ))}
    </Tabs.Navigator>
  );
});
