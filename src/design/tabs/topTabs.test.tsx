import { NavigationContainer } from "@react-navigation/native";
import { render, screen } from "@testing-library/react-native";
import { Dimensions } from "react-native";
import { createTopTabs, TOP_TAB_BAR_CONFIG } from "./topTabs";

const Tab = createTopTabs();

test("tabs are side by side before the first layout", async () => {
  await render(
    <NavigationContainer>
      <Tab.Navigator screenOptions={{ ...TOP_TAB_BAR_CONFIG, lazy: true }}>
        <Tab.Screen name="Open">{() => null}</Tab.Screen>
        <Tab.Screen name="Closed">{() => null}</Tab.Screen>
      </Tab.Navigator>
    </NavigationContainer>,
  );
  expect(screen.getByRole("tab", { name: "Open" })).toHaveStyle({ width: Dimensions.get("window").width / 2 });
});
