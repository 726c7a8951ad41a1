import { createMaterialTopTabNavigator } from "@react-navigation/material-top-tabs";
import { leagueRoutes } from "./leagueRoutes";

const Tabs = createMaterialTopTabNavigator();

/** A league's page with its three tabs. */
export default function LeagueTabs() {
  return (
    <Tabs.Navigator>
      {Object.entries(leagueRoutes).map(([name, { screen }]) => (
        <Tabs.Screen key={name} name={name} component={screen} />
      ))}
    </Tabs.Navigator>
  );
}
