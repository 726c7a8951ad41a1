import { NavigationContainer } from "@react-navigation/native";
import { createStackNavigator } from "@react-navigation/stack";
import { act, render } from "@testing-library/react-native";
import { navigationRef } from "../frame/navigation/navigationRef";
import { changeUser } from "../session/user/user";
import DeveloperScreen from "./DeveloperScreen";

const Stack = createStackNavigator();
const settle = () => act(() => new Promise<void>((resolve) => setTimeout(resolve, 400)));

test("whoever isn't staff is led home, also when the app's own code opens the tools", async () => {
  changeUser({ guest: false, profile: { email: "ann@notexample.com" } });
  await render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator screenOptions={{ animation: "none" }}>
        <Stack.Screen name="PickemHome">{() => null}</Stack.Screen>
        <Stack.Screen name="DeveloperScreen" component={DeveloperScreen} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await settle();
  await act(async () => navigationRef.navigate("DeveloperScreen"));
  await settle();
  expect(navigationRef.getRootState()?.routes.map(({ name }) => name)).toEqual(["PickemHome"]);
});
