import { createMaterialTopTabNavigator } from "@react-navigation/material-top-tabs";
import type { ParamListBase } from "@react-navigation/native";
import type { ComponentProps } from "react";
import { useWindowDimensions } from "react-native";
import { InFront } from "../screen/InFront";

/**
 * The navigator of top tabs. Its pages lie side by side, and only the one in front can be reached. Going back leaves them
 * all.
 */
export function createTopTabs<Params extends ParamListBase>() {
  const Tabs = createMaterialTopTabNavigator<Params>();
  return {
    Screen: Tabs.Screen,
    // biome-ignore lint/correctness/noComponentHookFactories: made once for each navigator, as the kit's own
    Navigator: (props: ComponentProps<typeof Tabs.Navigator>) => (
      <Tabs.Navigator
        backBehavior="none"
        // Until the kit has measured them, all tabs would lie on top of each other.
        initialLayout={{ width: useWindowDimensions().width }}
        screenLayout={({ children }) => <InFront>{children}</InFront>}
        {...props}
      />
    ),
  };
}
