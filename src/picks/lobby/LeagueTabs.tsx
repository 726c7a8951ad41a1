import { createMaterialTopTabNavigator } from "@react-navigation/material-top-tabs";
import { planned } from "../../frame/navigation/PlannedScreen";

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
const League = planned("PickemSportScreen");

/** A league's page with its three tabs. */
export default function LeagueTabs() {
  return (
    <Tabs.Navigator>
      <Tabs.Screen name="PickemSport-GAMES" component={League} />
      <Tabs.Screen name="PickemSport-PLAYERS" component={League} />
      <Tabs.Screen name="PickemSport-PROJECTIONS" component={League} />
    </Tabs.Navigator>
  );
}
