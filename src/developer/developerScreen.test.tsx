/*
 * Renders the app at PickemHome for a signed-in user with an outside address, goes to
 * DeveloperScreen and expects the root routes to hold PickemHome alone.
 */
import { act } from "@testing-library/react-native";
import { navigationRef } from "../frame/navigation/navigationRef";
import { renderInApp } from "../frame/renderInApp";
import { changeUser } from "../session/user/user";
import DeveloperScreen from "./DeveloperScreen";

/**
 * Real time passes inside act, so updates from timers are applied before the next step.
 */
const waitForNavigation = () => act(() => new Promise<void>((resolve) => setTimeout(resolve, 400)));

test("users who aren't staff are redirected home", async () => {
  changeUser({ guest: false, profile: { email: "ann@notexample.com" } });
  await renderInApp(null, { route: "PickemHome", screens: { DeveloperScreen } });
  await waitForNavigation();
  await act(async () => navigationRef.navigate("DeveloperScreen"));
  await waitForNavigation();
  expect(navigationRef.getRootState()?.routes.map(({ name }) => name)).toEqual(["PickemHome"]);
});
