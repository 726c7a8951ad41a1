import { NavigationContainer } from "@react-navigation/native";
import { render, screen } from "@testing-library/react-native";
import { Dimensions } from "react-native";
import { createTopTabs, TOP_TAB_BAR_CONFIG, TopTabBar } from "./topTabs";

const Tab = createTopTabs();

test.each<[windowWidth: number, tabWidth: number]>([
  [390, 195],
  [1280, 300],
])("in a window %d points wide, two tabs are %d wide before the first layout", async (windowWidth, tabWidth) => {
  Dimensions.set({ window: { ...Dimensions.get("window"), width: windowWidth } });
  await render(
    <NavigationContainer>
      <Tab.Navigator screenOptions={{ ...TOP_TAB_BAR_CONFIG, lazy: true }} tabBar={(bar) => <TopTabBar {...bar} />}>
        <Tab.Screen name="Open">{() => null}</Tab.Screen>
        <Tab.Screen name="Closed">{() => null}</Tab.Screen>
      </Tab.Navigator>
    </NavigationContainer>,
  );
  expect(screen.getByRole("tab", { name: "Open" })).toHaveStyle({ width: tabWidth });
});
