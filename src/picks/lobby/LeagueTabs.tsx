import { createTopTabs } from "../../design/tabs/createTopTabs";
import { leagueRoutes } from "./leagueRoutes";

const Tabs = createTopTabs();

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
