import { useEffect } from "react";
import { Screen } from "../../design/screen/Screen";
import { SCREEN_NAV_BAR_HEIGHT, ScreenNavBar } from "../../design/screen/ScreenNavBar";
import { createTopTabs } from "../../design/tabs/createTopTabs";
import { StickyHeader } from "../../design/tabs/StickyHeader";
import { StickyTabsProvider } from "../../design/tabs/StickyTabsProvider";
import { StickyTopTabBar } from "../../design/tabs/StickyTopTabBar";
import { TOP_TAB_BAR_CONFIG } from "../../design/tabs/topTabBarOptions";
import { useStickyTabsAnimation } from "../../design/tabs/useStickyTabs";
import { designSystem } from "../../design/tokens/designSystem";
import { useTranslation } from "../../foundation/texts/texts";
import { fetchAhead } from "../../frame/navigation/fetchAhead";
import { entryScreen } from "../entryScreen/entryRoute";
import { EntriesList } from "./EntriesList";
import { type EntriesTabs, sections } from "./entriesTabs";

const Tabs = createTopTabs<EntriesTabs>();

const names = Object.keys(sections) as (keyof EntriesTabs)[];

function EntriesStickyTabs() {
  const { t } = useTranslation("pickem_entries");
  const { tabListeners } = useStickyTabsAnimation();
  return (
    <>
      <StickyHeader style={styles.header}>
        <ScreenNavBar title={t("my_entries")} closeIconMode="none" />
      </StickyHeader>
      <Tabs.Navigator
        initialRouteName="Entries-OPEN"
        screenOptions={{ ...TOP_TAB_BAR_CONFIG, lazy: true, sceneStyle: styles.page }}
        screenListeners={tabListeners}
        tabBar={(bar) => <StickyTopTabBar {...bar} top={SCREEN_NAV_BAR_HEIGHT} />}
      >
        {names.map((name) => (
          <Tabs.Screen
            key={name}
            name={name}
            component={EntriesList}
            initialParams={{ currentSection: sections[name] }}
            options={{ title: sections[name].label }}
          />
        ))}
      </Tabs.Navigator>
    </>
  );
}

/** The user's entries, in a tab for each way that they may stand. */
export default function EntriesTopTabBarScreen() {
  useEffect(() => {
    fetchAhead([entryScreen]);
  }, []);
  return (
    <Screen>
      <StickyTabsProvider>
        <EntriesStickyTabs />
      </StickyTabsProvider>
    </Screen>
  );
}

const styles = {
  header: { backgroundColor: designSystem.colors.gray8 },
  page: { backgroundColor: designSystem.colors.gray8 },
};
