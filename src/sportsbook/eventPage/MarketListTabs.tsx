import type { ReactElement, ReactNode } from "react";
import { useWindowDimensions } from "react-native";
import { createTopTabs } from "../../design/tabs/createTopTabs";
import type { TopTabBarProps } from "../../design/tabs/TopTabBar";
import { SCROLLABLE_TOP_TAB_BAR_CONFIG, TOP_TAB_BAR_CONFIG } from "../../design/tabs/topTabBarOptions";
import { useStickyTabs } from "../../design/tabs/useStickyTabs";
import { common } from "../../design/tokens/common";

const Tab = createTopTabs<Record<string, undefined>>();

type MarketTab = {
  /** Unique within the page. */
  key: string;
  title: string;
};

type Props<Each extends MarketTab> = {
  tabs: readonly Each[];
  /** What the names of the tabs' routes begin with. */
  routeName: string;
  /** Reads what a tab shows before it is opened. */
  readAhead: (tab: Each) => void;
  /** Whether many tabs with short titles still take the whole row. */
  fillsRow?: boolean;
  /** The row of tabs, where there is more than one. */
  tabBar: (bar: TopTabBarProps) => ReactNode;
  children: (tab: Each) => ReactElement;
};

/** Lists of markets side by side under a sticky header. The one after that in front is read ahead. */
export function MarketListTabs<Each extends MarketTab>({
  tabs,
  routeName,
  readAhead,
  fillsRow,
  tabBar,
  children,
}: Props<Each>) {
  const { tabListeners } = useStickyTabs();
  const { width } = useWindowDimensions();
  const readNext = ({ data: { state } }: { data: { state: { index: number } } }) => {
    const next = tabs[state.index + 1];
    if (next) readAhead(next);
  };
  const options = tabs.length > 3 ? SCROLLABLE_TOP_TAB_BAR_CONFIG : TOP_TAB_BAR_CONFIG;
  // They begin where the markets below them do.
  const paddingLeft = Math.max(0, (width - common.narrow.maxWidth) / 2);
  return (
    <Tab.Navigator
      screenOptions={{
        ...options,
        tabBarContentContainerStyle: options === TOP_TAB_BAR_CONFIG ? undefined : { paddingLeft },
        tabBarItemStyle: [
          options.tabBarItemStyle,
          fillsRow && { minWidth: Math.min(width, common.narrow.maxWidth) / tabs.length },
        ],
        sceneStyle: { backgroundColor: "transparent" },
        lazy: true,
      }}
      screenListeners={{ ...tabListeners, state: readNext }}
      tabBar={(bar) => (tabs.length > 1 ? tabBar(bar) : null)}
    >
      {tabs.map((tab, place) => (
        <Tab.Screen
          key={tab.key}
          name={`${routeName}-${tab.key}`}
          options={{ title: tab.title, tabBarButtonTestID: `marketsTab-${place}` }}
        >
          {() => children(tab)}
        </Tab.Screen>
      ))}
    </Tab.Navigator>
  );
}
