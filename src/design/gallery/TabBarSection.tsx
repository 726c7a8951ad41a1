import type { MaterialTopTabBarProps } from "@react-navigation/material-top-tabs";
import { NavigationContainer, NavigationIndependentTree } from "@react-navigation/native";
import type { ComponentProps } from "react";
import { Box } from "../primitives/Box";
import { Text } from "../primitives/Text";
import { createTopTabs } from "../tabs/createTopTabs";
import { TopTabBar, type TopTabBarProps } from "../tabs/TopTabBar";
import { SCROLLABLE_TOP_TAB_BAR_CONFIG, TOP_TAB_BAR_CONFIG } from "../tabs/topTabBarOptions";
import { designSystem } from "../tokens/designSystem";
import { Example } from "./Example";

const Tab = createTopTabs();

const Page = ({ route }: { route: { name: string } }) => <Text padding="s16">{`The page of ${route.name}`}</Text>;

type Props = Omit<TopTabBarProps, keyof MaterialTopTabBarProps> & {
  names: string[];
  screenOptions?: ComponentProps<typeof Tab.Navigator>["screenOptions"];
};

const Tabs = ({ names, screenOptions = TOP_TAB_BAR_CONFIG, ...bar }: Props) => (
  <Box height={130}>
    <NavigationIndependentTree>
      <NavigationContainer documentTitle={{ enabled: false }}>
        <Tab.Navigator screenOptions={screenOptions} tabBar={(props) => <TopTabBar {...props} {...bar} />}>
          {names.map((name) => (
            <Tab.Screen
              key={name}
              name={name}
              component={Page}
              options={{ sceneStyle: { backgroundColor: designSystem.colors.gray8 } }}
            />
          ))}
        </Tab.Navigator>
      </NavigationContainer>
    </NavigationIndependentTree>
  </Box>
);

const CATEGORIES = ["Featured", "Game lines", "Player props", "Quarter props", "Half props", "Specials"];

export default function TabBarSection() {
  return (
    <>
      <Example name="Tabs that share the width">
        <Tabs names={["Open", "Settled"]} />
      </Example>
      <Example name="Many tabs">
        <Tabs names={CATEGORIES} screenOptions={SCROLLABLE_TOP_TAB_BAR_CONFIG} />
      </Example>
      <Example name="headerComponent, customWidth">
        <Tabs names={["Combo", "Singles"]} customWidth={240} headerComponent={<Text padding="s8">Bet slip</Text>} />
      </Example>
      <Example name="One tab">
        <Tabs names={["Leaderboard"]} />
      </Example>
      <Example name="One tab, forceShowOneTab">
        <Tabs names={["Leaderboard"]} forceShowOneTab />
      </Example>
    </>
  );
}
