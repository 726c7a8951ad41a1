import { type BottomTabBarProps, createBottomTabNavigator } from "@react-navigation/bottom-tabs";
import { type ReactNode, useMemo } from "react";
import { BottomBar } from "../../design/screen/BottomBar";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { AppInit } from "../startUp/AppInit";
import { TabScreen } from "../tabs/TabScreen";
import { CommonTabsConfig, mapTabsFromTabSettings, type Tab, TabOptions } from "../tabs/tabs";

const Tabs = createBottomTabNavigator();

type Props = {
  /** The product's own, which stand first. */
  tabs: readonly Tab[];
  tabBar: (props: BottomTabBarProps) => ReactNode;
};

/** A product's home: its tabs as the state wants them, and the work that begins with it. */
export function HomeTabs({ tabs, tabBar }: Props) {
  const tabSettings = useJurisdictionStore((state) => state.jurisdictionSettings?.productConfig?.tabSettings);
  const shownTabs = useMemo(
    () => mapTabsFromTabSettings([...tabs, ...CommonTabsConfig], tabSettings),
    [tabs, tabSettings],
  );
  return (
    <>
      <AppInit />
      <Tabs.Navigator
        tabBar={(props) => <BottomBar>{tabBar(props)}</BottomBar>}
        screenOptions={TabOptions}
        screenLayout={({ children }) => <TabScreen>{children}</TabScreen>}
      >
        {shownTabs.map(({ name, component, icon: Icon, title }) => (
          <Tabs.Screen
            key={name}
            name={name}
            component={component}
            options={{ title, tabBarIcon: ({ color }) => <Icon fill={color} /> }}
          />
        ))}
      </Tabs.Navigator>
    </>
  );
}
