import { NavigationContainer } from "@react-navigation/native";
import { createStackNavigator } from "@react-navigation/stack";
import { act, render } from "@testing-library/react-native";
import { Product } from "../../foundation/product";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { startAfresh } from "../navigation/homeNavigation";
import { navigationRef } from "../navigation/navigationRef";
import { enterProduct } from "./enterProduct";

const Stack = createStackNavigator();
const names = ["PickemHome", "SBKHome", "ProductTransitionScreen", "Launch"];

const settle = () => act(() => new Promise<void>((resolve) => setTimeout(resolve, 100)));
const openRoutes = () => navigationRef.getRootState()?.routes.map(({ name }) => name);
const openLaunch = () => startAfresh(navigationRef, "Launch");
const enterSportsbook = () => enterProduct(navigationRef, Product.Sportsbook);

test.each<[string, steps: (() => void)[], routes: string[], product: Product]>([
  ["that nothing comes between", [enterSportsbook], ["SBKHome", "ProductTransitionScreen"], Product.Sportsbook],
  ["before which the user has left", [openLaunch, enterSportsbook], ["Launch"], Product.Pickem],
  ["during which the user leaves", [enterSportsbook, openLaunch], ["Launch"], Product.Sportsbook],
])("a product switch %s", async (_, steps, routes, product) => {
  useJurisdictionStore.setState({ product: Product.Pickem });
  await render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        {names.map((name) => (
          <Stack.Screen key={name} name={name}>
            {() => null}
          </Stack.Screen>
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await act(async () => navigationRef.navigate("ProductTransitionScreen", { product: Product.Sportsbook }));
  await act(async () => {
    for (const step of steps) step();
  });
  await settle();
  expect(openRoutes()).toEqual(routes);
  expect(useJurisdictionStore.getState().product).toBe(product);
});
