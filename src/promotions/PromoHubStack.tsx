import { createStackNavigator } from "@react-navigation/stack";
import { PlannedScreen } from "../frame/navigation/PlannedScreen";
import { stackProps, stackScreenOptions } from "../frame/navigation/stackOptions";

export type PromoHubRoutes = { Promohub: { promoId?: string } | undefined };

const Stack = createStackNavigator<PromoHubRoutes>();

/** The promotions, as a route of its own for links. */
export const PromoHubStack = () => (
  <Stack.Navigator {...stackProps} screenOptions={stackScreenOptions}>
    <Stack.Screen name="Promohub" component={PlannedScreen} />
  </Stack.Navigator>
);
