import type { MaterialTopTabBarProps } from "@react-navigation/material-top-tabs";
import { NavigationContainer, NavigationIndependentTree } from "@react-navigation/native";
import { Box } from "../primitives/Box";
import { Text } from "../primitives/Text";
import { createTopTabs } from "../tabs/createTopTabs";
import { TopTabBar, type TopTabBarProps } from "../tabs/TopTabBar";
import { TOP_TAB_BAR_CONFIG } from "../tabs/topTabBarOptions";
import { designSystem } from "../tokens/designSystem";
import { Example } from "./Example";

const Tab = createTopTabs();

const Page = ({ route }: { route: { name: string } }) => <Text padding="s16">{`The page of ${route.name}`}</Text>;

type Props = Omit<TopTabBarProps, keyof MaterialTopTabBarProps> & { names: string[] };

const Tabs = ({ names, ...bar }: Props) => (
  <Box height={130}>
    <NavigationIndependentTree>
      <NavigationContainer documentTitle={{ enabled: false }}>
        <Tab.Navigator screenOptions={TOP_TAB_BAR_CONFIG} tabBar={(props) => <TopTabBar {...props} {...bar} />}>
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

export default function TabBarSection() {
  return (
    <>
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
