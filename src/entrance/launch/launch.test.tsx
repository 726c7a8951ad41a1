import { NavigationContainer } from "@react-navigation/native";
import { createStackNavigator } from "@react-navigation/stack";
import { render, screen, userEvent } from "@testing-library/react-native";
import { type Alerts, AlertsContext } from "../../design/sheets/useAlerts";
import { KivoThemeProvider } from "../../design/tokens/KivoThemeProvider";
import { LaunchCarouselItem } from "./LaunchCarouselItem";
import type { LaunchPromo } from "./launchPromos";

const Stack = createStackNavigator();
const terms = { disclaimer_link: { url: "https://example.com/terms" } };

test.each<[string, LaunchPromo, opens: "sheet" | "page" | "nothing"]>([
  ["a sheet, even beside a link", { ...terms, open_link_in_webview: true, bottom_sheet: "available_state" }, "sheet"],
  ["a link for the web view", { ...terms, open_link_in_webview: true }, "page"],
  ["a link beside an unknown sheet", { ...terms, open_link_in_webview: true, bottom_sheet: "other" }, "page"],
  ["a link for elsewhere", terms, "nothing"],
])("the line under a promotion opens %s", async (_, promo, opens) => {
  const alerts = { showInfoSheet: jest.fn() } as unknown as Alerts;
  await render(
    <KivoThemeProvider>
      <AlertsContext value={alerts}>
        <NavigationContainer>
          <Stack.Navigator>
            <Stack.Screen name="Launch">
              {() => <LaunchCarouselItem item={{ ...promo, disclaimer_text: "Terms apply" }} />}
            </Stack.Screen>
            <Stack.Screen name="ModalWebView">{() => null}</Stack.Screen>
          </Stack.Navigator>
        </NavigationContainer>
      </AlertsContext>
    </KivoThemeProvider>,
  );
  await userEvent.press(screen.getByText("Terms apply"));
  expect(alerts.showInfoSheet).toHaveBeenCalledTimes(opens === "sheet" ? 1 : 0);
  expect(screen.queryAllByText("ModalWebView")).toHaveLength(opens === "page" ? 1 : 0);
});
