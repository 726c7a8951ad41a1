/*
 * Shows the search results of several leagues as swipeable tabs and reports which league is
 * selected. The leagues come in as a prop and become screens whose names are the league codes.
 * Those names carry the data onwards: the results page reads its league from its route, and the
 * tab bar reads the selected one from the navigator's state. Pages are lazy, so a league's results
 * first render when its tab is opened.
 */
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

/**
 * Created once at module level. A navigator made during a render would be a new component type
 * each time, and React would remount its pages.
 */
const Tabs = createTopTabs<ParamListBase>();

/** The route's name is the league's code. */
const LeagueTab = () => <SearchResults league={useRoute().name as League} />;

function TabBar(props: TopTabBarProps) {
  const { routeNames, index } = props.state;
  const selectedLeague = routeNames[index];
  // Joined into a string so that the effect compares the names by value: a new array with the same
  // leagues still gives "NBA,NFL" and sends no second event. The effect also runs on mount, so the
  // initial tab is reported too.
  const allLeagues = routeNames.join();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new list of leagues counts as a new selection
  useEffect(() => {
    KivoAnalytics.trackEvent(AnalyticsEvent.SEARCH_LEAGUE_SELECTED, { league: selectedLeague });
  }, [selectedLeague, allLeagues]);
  return (
    <MaxWidthWrapper>
      <TopTabBar {...props} customEdges={[]} forceShowOneTab />
    </MaxWidthWrapper>
  );
}

/** One tab for each league. Memoised, because rendering the navigator would interrupt a swipe. */
export const SearchTabs = memo(function SearchTabs({ leagues }: { leagues: readonly LeagueConfig[] }) {
  const { width } = useWindowDimensions();
  // Divided by the number of leagues, this gives the tabs' minimum width. At 390 points, 3 leagues
  // get at least 130 each and fill the bar, while 10 get a minimum of 39, so their labels decide
  // the width.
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
      tabBar={(props) => <TabBar {...props} customWidth={availableWidth} />}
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
