import { type RouteProp, useRoute } from "@react-navigation/native";
import { memo, useEffect } from "react";
import { createTopTabs } from "../../../design/tabs/createTopTabs";
import { StickyTopTabBar } from "../../../design/tabs/StickyHeader";
import type { TopTabBarProps } from "../../../design/tabs/TopTabBar";
import { TOP_TAB_BAR_CONFIG } from "../../../design/tabs/topTabBarOptions";
import { useStickyTabsAnimation } from "../../../design/tabs/useStickyTabs";
import { designSystem } from "../../../design/tokens/designSystem";
import { defaultStoreCompareFunction } from "../../../foundation/effects/storeUpdates";
import type { Routes } from "../../../frame/navigation/routes";
import { EventsList } from "../games/EventsList";
import { useLeaguePage } from "../leaguePage";
import { PositionTabView } from "../players/PositionTabView";
import { ProjectionsTabView } from "../players/ProjectionsTabView";
import { type SectionKey, TABS_NAMES, type TabName } from "./sections";
import { keepTab } from "./useFirstTab";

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

const contents = { GAMES: GamesTab, PLAYERS: PlayersTab, PROJECTIONS: ProjectionsTab };

type Props = {
  sections: { key: SectionKey; label: string }[];
  firstTab: TabName;
  translationDistance: number;
};

type BarProps = TopTabBarProps & Pick<Props, "firstTab" | "translationDistance">;

function TabBar({ firstTab, translationDistance, ...bar }: BarProps) {
  const name = bar.state.routeNames[bar.state.index];
  useEffect(() => {
    const tab = TABS_NAMES.find((each) => each === name);
    if (tab && tab !== firstTab) keepTab(tab);
  }, [name, firstTab]);
  return <StickyTopTabBar {...bar} top={translationDistance} />;
}

/** The tabs of a league. Redrawn only when they change themselves. */
export const LeagueTabs = memo(function LeagueTabs({ sections, firstTab, translationDistance }: Props) {
  const { tabListeners } = useStickyTabsAnimation();
  return (
    <Tabs.Navigator
      initialRouteName={sections.find(({ key }) => firstTab === `PickemSport-${key}`) && firstTab}
      screenOptions={{
        ...TOP_TAB_BAR_CONFIG,
        sceneStyle: { backgroundColor: designSystem.colors.gray8 },
      }}
      screenListeners={tabListeners}
      tabBar={(bar) => <TabBar {...bar} firstTab={firstTab} translationDistance={translationDistance} />}
    >
      {sections.map(({ key, label }) => (
        <Tabs.Screen
          key={key}
          name={`PickemSport-${key}`}
          component={contents[key]}
          options={{ title: label, tabBarButtonTestID: `topTab-${key}` }}
        />
      ))}
    </Tabs.Navigator>
  );
}, defaultStoreCompareFunction);
