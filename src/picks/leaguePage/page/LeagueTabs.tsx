import { type RouteProp, useRoute } from "@react-navigation/native";
import { memo, useEffect, useState } from "react";
import { StickyTopTabBar } from "../../../design/tabs/StickyHeader";
import type { TopTabBarProps } from "../../../design/tabs/topTabs";
import { createTopTabs, TOP_TAB_BAR_CONFIG } from "../../../design/tabs/topTabs";
import { useStickyTabsAnimation } from "../../../design/tabs/useStickyTabs";
import { designSystem } from "../../../design/tokens/designSystem";
import { read, save } from "../../../foundation/storage/storage";
import { defaultStoreCompareFunction } from "../../../foundation/stores/storeUpdates";
import type { Routes } from "../../../frame/navigation/routes";
import { EventsList } from "../games/EventsList";
import { useLeaguePage } from "../leaguePage";
import { PositionTabView, ProjectionsTabView } from "../players/PlayerTabs";
import { type SectionKey, TABS_NAMES, type TabName } from "./sections";

const STORED_TAB = "PickemTabName";

const storeTab = (name: TabName) => void save(STORED_TAB, name);

/** Returns the stored tab, which is the same for all leagues. Undefined until it has been read. */
export function useStoredTab() {
  const [name, setName] = useState<TabName>();
  useEffect(() => {
    void read<TabName>(STORED_TAB).then((stored) => setName(stored || TABS_NAMES[0]));
  }, []);
  return name;
}

const Tabs = createTopTabs<Pick<Routes, TabName>>();

function GamesTab() {
  const { refresh, ...page } = useLeaguePage();
  return <EventsList {...page} onRefresh={refresh} />;
}

function PlayersTab() {
  const { params } = useRoute<RouteProp<Routes, "PickemSport-PLAYERS">>();
  return <PositionTabView {...useLeaguePage()} openPlayerWithId={params?.pickId} />;
}

const ProjectionsTab = () => <ProjectionsTabView {...useLeaguePage()} />;

const tabComponents = { GAMES: GamesTab, PLAYERS: PlayersTab, PROJECTIONS: ProjectionsTab };

type Props = {
  sections: { key: SectionKey; label: string }[];
  initialTab: TabName;
  translationDistance: number;
};

type BarProps = TopTabBarProps & Pick<Props, "initialTab" | "translationDistance">;

function TabBar({ initialTab, translationDistance, ...tabBarProps }: BarProps) {
  const { routeNames, index } = tabBarProps.state;
  const focusedRoute = routeNames[index];
  useEffect(() => {
    const tab = TABS_NAMES.find((tabName) => tabName === focusedRoute);
    // The initial tab isn't stored, not even when the user returns to it.
    if (tab && tab !== initialTab) storeTab(tab);
  }, [focusedRoute, initialTab]);
  return <StickyTopTabBar {...tabBarProps} top={translationDistance} />;
}

/** A league's tabs. Compared by value, because rendering the navigator would interrupt a swipe. */
export const LeagueTabs = memo(function LeagueTabs({ sections, initialTab, translationDistance }: Props) {
  const { tabListeners } = useStickyTabsAnimation();
  const hasInitialTab = sections.some(({ key }) => `PickemSport-${key}` === initialTab);
  return (
    <Tabs.Navigator
      initialRouteName={hasInitialTab ? initialTab : undefined}
      screenOptions={{
        ...TOP_TAB_BAR_CONFIG,
        sceneStyle: { backgroundColor: designSystem.colors.gray8 },
      }}
      screenListeners={tabListeners}
      tabBar={(props) => <TabBar {...props} initialTab={initialTab} translationDistance={translationDistance} />}
    >
      {sections.map(({ key, label }) => (
        <Tabs.Screen
          key={key}
          name={`PickemSport-${key}`}
          component={tabComponents[key]}
          options={{ title: label, tabBarButtonTestID: `topTab-${key}` }}
        />
      ))}
    </Tabs.Navigator>
  );
}, defaultStoreCompareFunction);
