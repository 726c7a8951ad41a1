import { useIsFocused } from "@react-navigation/native";
import { memo, useMemo } from "react";
import { interpolateColor, useAnimatedStyle } from "react-native-reanimated";
import { StickyTopTabBar } from "../../design/tabs/StickyHeader";
import type { TopTabBarProps } from "../../design/tabs/topTabs";
import { useStickyTabs } from "../../design/tabs/useStickyTabs";
import { designSystem, withOpacity } from "../../design/tokens/designSystem";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { MarketAccordionLayout } from "../accordions/MarketAccordionLayout";
import { usePrefetchEventMarketCategories } from "../markets/eventMarkets";
import { useSubscribeEventOddsUpdate } from "../markets/subscriptions";
import { MicroMarketLayout } from "../microMarkets/MicroMarketLayout";
import { isMicroMarketCategory } from "../microMarkets/microMarketCache";
import { PlayerPropLayout } from "../playerProps/PlayerPropLayout";
import { describeMarketTabs, MarketListTabs } from "./MarketListTabs";

const { gray8 } = designSystem.colors;
const transparentGray = withOpacity(gray8, 0);

/** How far the user scrolls until the tabs are opaque, in pixels. */
const OPAQUE_AFTER = 90;

/** The tabs become opaque as the header scrolls away. */
function MarketTabBar(bar: TopTabBarProps) {
  const { headerHeight, scrollY } = useStickyTabs();
  const background = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(scrollY.value, [0, OPAQUE_AFTER], [transparentGray, gray8]),
  }));
  return <StickyTopTabBar {...bar} top={headerHeight} style={background} />;
}

type Props = { event: SbkEvent; marketCategoryId: string; marketCategoryType: string; tabKey: string };

export const MarketCategoryContent = memo(function MarketCategoryContent({ marketCategoryType, ...tab }: Props) {
  const enabled = useIsFocused();
  useSubscribeEventOddsUpdate(tab.event.id, tab.marketCategoryId, enabled);
  if (marketCategoryType === "player_props") return <PlayerPropLayout {...tab} enabled={enabled} />;
  if (isMicroMarketCategory(marketCategoryType))
    return <MicroMarketLayout {...tab} marketCategoryType={marketCategoryType} enabled={enabled} />;
  return <MarketAccordionLayout {...tab} enabled={enabled} />;
});

export const EventTabs = memo(function EventTabs({ event }: { event: SbkEvent }) {
  const prefetch = usePrefetchEventMarketCategories();
  return (
    <MarketListTabs
      tabs={useMemo(() => describeMarketTabs(event), [event])}
      routeName="EventDetails"
      prefetch={({ id }) => prefetch(event.id, id)}
      tabBar={(bar) => <MarketTabBar {...bar} />}
    >
      {({ id, type, key }) => (
        <MarketCategoryContent event={event} marketCategoryId={id} marketCategoryType={type} tabKey={key} />
      )}
    </MarketListTabs>
  );
});
