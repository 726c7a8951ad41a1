/*
 * Shows a scrollable tab bar with a custom header above seven tabs. It is a plain component
 * without arguments, and builds its own navigator from the shared tab mocks.
 */
import type { MaterialTopTabBarProps } from "@react-navigation/material-top-tabs";
import { createTopTabs, SCROLLABLE_TOP_TAB_BAR_CONFIG, TopTabBar } from "../../design/tabs/topTabs";
import { common } from "../../design/tokens/common";
import { getStyledDecorator, NavigationDecorator } from "../decorators";
import type { StoryMeta } from "../story";
import { ExampleHeaderComponent, generateTabs, MockScreen, tabStyles } from "./tabMocks";

export default {
  title: "Components/TopTabBar",
  decorators: [NavigationDecorator, getStyledDecorator([common.flex, tabStyles.background])],
  parameters: { layout: "fullscreen" },
} satisfies StoryMeta;

/**
 * Created once, outside the component: a navigator made during a render would be a new component
 * type each time, and its screens would lose their state.
 */
const Tab = createTopTabs();

const ExampleTabBar = (props: MaterialTopTabBarProps) => (
  <TopTabBar {...props} headerComponent={<ExampleHeaderComponent />} />
);

/**
 * Only the titles get the suffix: the route "Tab-0" is titled "Tab-0 longer".
 */
export const ComplexScrollableTabBarExample = () => (
  <Tab.Navigator tabBar={ExampleTabBar} screenOptions={SCROLLABLE_TOP_TAB_BAR_CONFIG}>
    {generateTabs(7).map((name) => (
      <Tab.Screen key={name} name={name} component={MockScreen} options={{ title: `${name} longer` }} />
    ))}
  </Tab.Navigator>
);
