import { memo, useMemo } from "react";
import { useWindowDimensions } from "react-native";
import { interpolateColor, useAnimatedStyle } from "react-native-reanimated";
import { createTopTabs } from "../../design/tabs/createTopTabs";
import { StickyTopTabBar } from "../../design/tabs/StickyTopTabBar";
import type { TopTabBarProps } from "../../design/tabs/TopTabBar";
import { SCROLLABLE_TOP_TAB_BAR_CONFIG, TOP_TAB_BAR_CONFIG } from "../../design/tabs/topTabBarOptions";
import { useStickyTabs } from "../../design/tabs/useStickyTabs";
import { designSystem, withOpacity } from "../../design/tokens/designSystem";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { usePrefetchEventMarketCategories } from "../events/eventMarkets";
import { MarketCategoryContent } from "./MarketCategoryContent";
import { describeMarketTabs } from "./marketTabs";

const Tab = createTopTabs<Record<string, undefined>>();

const { gray8 } = designSystem.colors;
const clearGray = withOpacity(gray8, 0);

/** The more of the header has gone, the less shows through the tabs. */
function MarketTabBar(bar: TopTabBarProps) {
  const { headerHeight, scrollY } = useStickyTabs();
  const background = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(scrollY.value, [0, 90], [clearGray, gray8]),
  }));
  return <StickyTopTabBar {...bar} top={headerHeight} style={background} />;
}

/** The markets of an event, with a tab for each category. */
export const EventTabs = memo(function EventTabs({ event }: { event: SbkEvent }) {
  const { tabListeners } = useStickyTabs();
  const { width } = useWindowDimensions();
  const prefetch = usePrefetchEventMarketCategories();
  const tabs = useMemo(() => describeMarketTabs(event), [event]);
  const readNext = ({ data: { state } }: { data: { state: { index: number } } }) => {
    const next = tabs[state.index + 1];
    if (next) prefetch(event.id, next.id);
  };
  return (
    <Tab.Navigator
      initialLayout={{ width }}
      screenOptions={{
        ...(tabs.length > 3 ? SCROLLABLE_TOP_TAB_BAR_CONFIG : TOP_TAB_BAR_CONFIG),
        sceneStyle: { backgroundColor: "transparent" },
        lazy: true,
      }}
      screenListeners={{ ...tabListeners, state: readNext }}
      tabBar={(bar) => (tabs.length > 1 ? <MarketTabBar {...bar} /> : null)}
    >
      {tabs.map(({ id, type, key, title }) => (
        <Tab.Screen key={key} name={`EventDetails-${key}`} options={{ title }}>
          {() => <MarketCategoryContent event={event} marketCategoryId={id} marketCategoryType={type} tabKey={key} />}
        </Tab.Screen>
      ))}
    </Tab.Navigator>
  );
});
