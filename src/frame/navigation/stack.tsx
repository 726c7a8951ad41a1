import { createStackNavigator } from "@react-navigation/stack";
import { InertUnlessFocused } from "../../design/screen/InertUnlessFocused";
import { navigatorRoute, type RouteScreen, type RouteTable } from "./routes";
import { ScreenBoundary } from "./ScreenBoundary";
import { stackProps, stackScreenOptions } from "./stackOptions";

function createScreen(routes: RouteTable): RouteScreen {
  const Stack = createStackNavigator();
  return () => (
    <Stack.Navigator
      {...stackProps}
      screenOptions={stackScreenOptions}
      screenLayout={({ children }) => (
        <InertUnlessFocused>
          <ScreenBoundary>{children}</ScreenBoundary>
        </InertUnlessFocused>
      )}
    >
      {Object.entries(routes).map(([name, { screen, options }]) => (
        <Stack.Screen key={name} name={name} component={screen} options={options} />
      ))}
    </Stack.Navigator>
  );
}

/** Defines a route that contains a stack of others. The first of them opens initially. */
export const stack = <Table extends RouteTable>(routes: Table, options?: { link: string }) =>
  navigatorRoute(routes, { ...options, screen: createScreen(routes), initialRouteName: Object.keys(routes)[0] });
