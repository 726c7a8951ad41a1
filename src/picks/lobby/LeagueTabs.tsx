import { createMaterialTopTabNavigator } from "@react-navigation/material-top-tabs";
import { PlannedScreen } from "../../frame/navigation/PlannedScreen";

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      "PickemSport-GAMES": undefined;
      "PickemSport-PLAYERS": { pickId?: string } | undefined;
      "PickemSport-PROJECTIONS": undefined;
    }
  }
}

const Tabs = createMaterialTopTabNavigator();

/** A league's page with its three tabs. */
export default function LeagueTabs() {
  return (
    <Tabs.Navigator>
      <Tabs.Screen name="PickemSport-GAMES" component={PlannedScreen} />
      <Tabs.Screen name="PickemSport-PLAYERS" component={PlannedScreen} />
      <Tabs.Screen name="PickemSport-PROJECTIONS" component={PlannedScreen} />
    </Tabs.Navigator>
  );
}
