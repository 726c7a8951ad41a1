import { memo, useMemo } from "react";
import { interpolateColor, useAnimatedStyle } from "react-native-reanimated";
import { StickyTopTabBar } from "../../design/tabs/StickyTopTabBar";
import type { TopTabBarProps } from "../../design/tabs/TopTabBar";
import { useStickyTabs } from "../../design/tabs/useStickyTabs";
import { designSystem, withOpacity } from "../../design/tokens/designSystem";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { usePrefetchEventMarketCategories } from "../markets/eventMarkets";
import { MarketCategoryContent } from "./MarketCategoryContent";
import { MarketListTabs } from "./MarketListTabs";
import { describeMarketTabs } from "./marketTabs";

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
  const prefetch = usePrefetchEventMarketCategories();
  return (
    <MarketListTabs
      tabs={useMemo(() => describeMarketTabs(event), [event])}
      routeName="EventDetails"
      readAhead={({ id }) => prefetch(event.id, id)}
      tabBar={(bar) => <MarketTabBar {...bar} />}
    >
      {({ id, type, key }) => (
        <MarketCategoryContent event={event} marketCategoryId={id} marketCategoryType={type} tabKey={key} />
      )}
    </MarketListTabs>
  );
});
