import { useEffect } from "react";
import { LoadingScreen } from "../../design/screen/LoadingScreen";
import { Screen } from "../../design/screen/Screen";
import { SCREEN_NAV_BAR_HEIGHT, ScreenNavBar } from "../../design/screen/ScreenNavBar";
import { createTopTabs } from "../../design/tabs/createTopTabs";
import { StickyHeader } from "../../design/tabs/StickyHeader";
import { StickyTabsProvider } from "../../design/tabs/StickyTabsProvider";
import { StickyTopTabBar } from "../../design/tabs/StickyTopTabBar";
import { TOP_TAB_BAR_CONFIG } from "../../design/tabs/topTabBarOptions";
import { useStickyTabsAnimation } from "../../design/tabs/useStickyTabs";
import { designSystem } from "../../design/tokens/designSystem";
import { toTitleCase } from "../../foundation/formatting/toTitleCase";
import { useTranslation } from "../../foundation/texts/texts";
import { fetchAhead } from "../../frame/navigation/fetchAhead";
import { betRoute } from "../betDetails/betRoute";
import { betShareRoute } from "../betSharing/betShareRoute";
import { useInfiniteBetsQuery } from "../betslip/placedBets";
import { BetList } from "./BetList";
import { type BetsTabs, sections } from "./betsTabs";

const Tabs = createTopTabs<BetsTabs>();

const names = Object.keys(sections) as (keyof BetsTabs)[];

function BetsScreenStickyTabs() {
  const { t } = useTranslation("bets");
  const { tabListeners } = useStickyTabsAnimation();
  const { isLoading, errorUpdateCount } = useInfiniteBetsQuery({ tab: "Open" });
  // A failure stays in its tab while it is tried again.
  if (isLoading && !errorUpdateCount) return <LoadingScreen />;
  return (
    <>
      <StickyHeader style={styles.ground}>
        <ScreenNavBar title={t("my_bets_title")} titleOverrideStyle={styles.title} closeIconMode="none" />
      </StickyHeader>
      <Tabs.Navigator
        initialRouteName="Bet-open"
        screenOptions={{ ...TOP_TAB_BAR_CONFIG, lazy: true, sceneStyle: styles.ground }}
        screenListeners={tabListeners}
        tabBar={(bar) => <StickyTopTabBar {...bar} top={SCREEN_NAV_BAR_HEIGHT} />}
      >
        {names.map((name) => (
          <Tabs.Screen
            key={name}
            name={name}
            component={BetList}
            initialParams={sections[name]}
            options={{ title: toTitleCase(t(sections[name].tabType)) }}
          />
        ))}
      </Tabs.Navigator>
    </>
  );
}

/** The user's bets, in a tab for each way that they may stand. */
export default function BetsScreen() {
  useEffect(() => {
    fetchAhead([betRoute.screen, betShareRoute.screen]);
  }, []);
  return (
    <Screen>
      <StickyTabsProvider>
        <BetsScreenStickyTabs />
      </StickyTabsProvider>
    </Screen>
  );
}

const styles = {
  ground: { backgroundColor: designSystem.colors.gray8 },
  title: { textTransform: "capitalize" },
} as const;
