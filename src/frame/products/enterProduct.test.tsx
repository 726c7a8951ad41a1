import { act } from "@testing-library/react-native";
import { Product } from "../../foundation/product";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { resetToRoute } from "../navigation/homeNavigation";
import { navigationRef } from "../navigation/navigationRef";
import { renderInApp } from "../renderInApp";
import { enterProduct } from "./enterProduct";

const waitForUpdates = () => act(() => new Promise<void>((resolve) => setTimeout(resolve, 100)));
const getOpenRoutes = () => navigationRef.getRootState()?.routes.map(({ name }) => name);
const openLaunch = () => resetToRoute(navigationRef, "Launch");
const enterSportsbook = () => enterProduct(navigationRef, Product.Sportsbook);

// In the app, the transition screen removes itself after fading out. Here it is an empty screen, which stays.
test.each<[what: string, steps: (() => void)[], routes: string[], product: Product]>([
  ["that isn't interrupted", [enterSportsbook], ["SBKHome", "ProductTransitionScreen"], Product.Sportsbook],
  ["that starts after the user has left", [openLaunch, enterSportsbook], ["Launch"], Product.Pickem],
  ["during which the user leaves", [enterSportsbook, openLaunch], ["Launch"], Product.Sportsbook],
])("a product switch %s", async (_, steps, routes, product) => {
  useJurisdictionStore.setState({ product: Product.Pickem });
  await renderInApp(null, { route: "PickemHome", otherRoutes: ["SBKHome", "ProductTransitionScreen", "Launch"] });
  await act(async () => navigationRef.navigate("ProductTransitionScreen", { product: Product.Sportsbook }));
  await act(async () => {
    for (const step of steps) step();
  });
  await waitForUpdates();
  expect(getOpenRoutes()).toEqual(routes);
  expect(useJurisdictionStore.getState().product).toBe(product);
});
