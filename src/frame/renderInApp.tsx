import { NavigationContainer } from "@react-navigation/native";
import { createStackNavigator } from "@react-navigation/stack";
import { render } from "@testing-library/react-native";
import type { ComponentType, PropsWithChildren, ReactElement } from "react";
import { AlertsProvider } from "../design/sheets/AlertsProvider";
import { AppSheets } from "../design/sheets/AppSheets";
import { type Alerts, AlertsContext } from "../design/sheets/useAlerts";
import { KivoThemeProvider } from "../design/tokens/KivoThemeProvider";
import { AlertHost } from "../device/alert/AlertHost";
import { RestQueryClientProvider } from "../foundation/rest/queryClient";
import { navigationRef } from "./navigation/navigationRef";
import { stackProps } from "./navigation/stackOptions";

type Options = {
  /** The name of the content's route. */
  route?: string;
  params?: object;
  /** The names of other routes, whose screens are empty. */
  otherRoutes?: readonly string[];
  /** Other routes with their screens. */
  screens?: Record<string, ComponentType>;
  /** Replaces the sheets and toasts. */
  alerts?: Partial<Alerts>;
};

const Stack = createStackNavigator();
const EmptyScreen = () => null;

/** Creates a test's `wrapper` with a navigator, sheets and toasts. `navigationRef` shows where the test navigated. */
export const inApp =
  ({ route = "TestedScreen", params, otherRoutes = [], screens = {}, alerts }: Options = {}) =>
  ({ children }: PropsWithChildren) => {
    const routes = (
      <Stack.Navigator {...stackProps} screenOptions={{ animation: "none", headerShown: false }}>
        <Stack.Screen name={route} initialParams={params}>
          {() => children}
        </Stack.Screen>
        {otherRoutes.map((name) => (
          <Stack.Screen key={name} name={name} component={EmptyScreen} />
        ))}
        {Object.entries(screens).map(([name, component]) => (
          <Stack.Screen key={name} name={name} component={component} />
        ))}
      </Stack.Navigator>
    );
    return (
      <KivoThemeProvider>
        <RestQueryClientProvider>
          <NavigationContainer ref={navigationRef}>
            {alerts ? (
              <AlertsContext value={alerts as Alerts}>{routes}</AlertsContext>
            ) : (
              <AlertsProvider>
                <AppSheets>{routes}</AppSheets>
              </AlertsProvider>
            )}
          </NavigationContainer>
          <AlertHost />
        </RestQueryClientProvider>
      </KivoThemeProvider>
    );
  };

export const renderInApp = (content: ReactElement | null, options?: Options) =>
  render(<>{content}</>, { wrapper: inApp(options) });
