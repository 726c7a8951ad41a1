import { type BottomTabBarProps, createBottomTabNavigator } from "@react-navigation/bottom-tabs";
import { useNavigationState, useRoute } from "@react-navigation/native";
import { type PropsWithChildren, type ReactNode, useLayoutEffect, useMemo, useState } from "react";
import { BottomBar } from "../../design/screen/BottomBar";
import { CoveredScreen } from "../../design/screen/CoveredScreen";
import { InertUnlessFocused } from "../../design/screen/InertUnlessFocused";
import { Product } from "../../foundation/product";
import { activateProduct } from "../../frame/navigation/homeNavigation";
import { ScreenBoundary } from "../../frame/navigation/ScreenBoundary";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { AppInit } from "../startUp/AppInit";
import { CommonTabsConfig, mapTabsFromTabSettings, type Tab, TabOptions } from "./tabs";

/**
 * Wraps a product's home, and makes that product the active one before the content mounts: a browser's buttons can
 * restore the home of the product that isn't active.
 */
export function ProductHome({ product, children }: PropsWithChildren<{ product: Product }>) {
  const [isActive, setIsActive] = useState(() => {
    const { product: activeProduct } = useJurisdictionStore.getState();
    return activeProduct === product || activeProduct === Product.None;
  });
  useLayoutEffect(() => {
    if (isActive) return;
    activateProduct(product);
    setIsActive(true);
  }, [isActive, product]);
  return isActive ? children : null;
}

/** Wraps every tab's screen. In browsers, `CoveredScreen` freezes the tabs that aren't selected. */
function TabScreen({ children }: PropsWithChildren) {
  const { key } = useRoute();
  const isCovered = useNavigationState(({ routes, index }) => routes[index]?.key !== key);
  return (
    <CoveredScreen isCovered={isCovered}>
      <InertUnlessFocused>
        <ScreenBoundary>{children}</ScreenBoundary>
      </InertUnlessFocused>
    </CoveredScreen>
  );
}

const Tabs = createBottomTabNavigator();

type Props = {
  /** The product's own tabs, which come first. */
  tabs: readonly Tab[];
  tabBar: (props: BottomTabBarProps) => ReactNode;
};

/** A product's home: its tabs, except those that the US state's settings hide, and the work that starts with it. */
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
