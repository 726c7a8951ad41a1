import { createStackNavigator } from "@react-navigation/stack";
import { InertUnlessFocused } from "../../design/screen/InertUnlessFocused";
import { navigator, type RouteScreen, type RouteTable } from "./routes";
import { ScreenPlace } from "./ScreenPlace";
import { stackProps, stackScreenOptions } from "./stackOptions";

function createScreen(routes: RouteTable): RouteScreen {
  const Stack = createStackNavigator();
  return () => (
    <Stack.Navigator
      {...stackProps}
      screenOptions={stackScreenOptions}
      screenLayout={({ children }) => (
        <InertUnlessFocused>
          <ScreenPlace>{children}</ScreenPlace>
        </InertUnlessFocused>
      )}
    >
      {Object.entries(routes).map(([name, { screen, options }]) => (
        <Stack.Screen key={name} name={name} component={screen} options={options} />
      ))}
    </Stack.Navigator>
  );
}

/** The entry of a route that holds a stack of others. It starts with the first of them. */
export const stack = <Table extends RouteTable>(routes: Table, entry?: { link: string }) =>
  navigator(routes, { ...entry, screen: createScreen(routes), initialRouteName: Object.keys(routes)[0] });
