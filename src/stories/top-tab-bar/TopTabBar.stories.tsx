/*
 * Shows the tab bar inside a working navigator, with different numbers of tabs and options. A bar
 * can't be drawn alone, since it needs the state that a navigator passes to it. So each story
 * brings a decorator that builds the navigator and draws the story as its tab bar.
 */
import type { MaterialTopTabBarProps, MaterialTopTabNavigationOptions } from "@react-navigation/material-top-tabs";
import { createTopTabs, SCROLLABLE_TOP_TAB_BAR_CONFIG, TOP_TAB_BAR_CONFIG, TopTabBar } from "../../design/tabs/topTabs";
import { common } from "../../design/tokens/common";
import { designSystem } from "../../design/tokens/designSystem";
import { getStyledDecorator, NavigationDecorator } from "../decorators";
import type { Decorator, Story, StoryMeta } from "../story";
import { generateTabs, MockScreen, tabStyles } from "./tabMocks";

export default {
  title: "Components/TopTabBar",
  component: TopTabBar,
  decorators: [NavigationDecorator, getStyledDecorator([common.flex, tabStyles.background])],
  parameters: { layout: "fullscreen" },
} satisfies StoryMeta<typeof TopTabBar>;

const Tab = createTopTabs();

/**
 * The story's arguments come after the navigator's props and win over them. The options are merged
 * only at the top level: a tabBarIndicatorStyle given here replaces the default one whole, while
 * options that aren't given keep their defaults.
 */
const getTabNavigatorDecorator =
  (count: number, screenOptions?: MaterialTopTabNavigationOptions): Decorator =>
  (Bar, { args }) => (
    <Tab.Navigator
      tabBar={(props) => <Bar {...props} {...args} />}
      screenOptions={{ ...TOP_TAB_BAR_CONFIG, ...screenOptions }}
    >
      {generateTabs(count).map((name) => (
        <Tab.Screen
          key={name}
          name={name}
          component={MockScreen}
          options={{ title: name }}
          initialParams={{ content: name }}
        />
      ))}
    </Tab.Navigator>
  );

/**
 * Names the navigator's props as supplied, so that stories needn't list them in their arguments.
 */
type BarStory = Story<typeof TopTabBar, keyof MaterialTopTabBarProps>;

export const DefaultTopTabBar: BarStory = { args: {}, decorators: [getTabNavigatorDecorator(2)] };
export const TopTabBarWithCustomOptions: BarStory = {
  args: {},
  decorators: [getTabNavigatorDecorator(4, { tabBarIndicatorStyle: { backgroundColor: designSystem.colors.purple } })],
};
/**
 * The scrollable options are laid over the default ones, which still apply where the two don't
 * overlap.
 */
export const TopTabBarWithLotsOfTabs: BarStory = {
  args: {},
  decorators: [getTabNavigatorDecorator(8, SCROLLABLE_TOP_TAB_BAR_CONFIG)],
};
export const TopTabBarWithMultipleTabs: BarStory = { args: {}, decorators: [getTabNavigatorDecorator(3)] };
