/*
 * Checks the simulated phone from both ends: the app's services make calls or register handlers,
 * and `controls` plays the user and reads the results. The phone and the recorder are shared by
 * the tests of this file, so each test must set up or clear what it depends on.
 */
import { analytics } from "./analytics/analytics";
import { appState } from "./appState/appState";
import { backButton } from "./backButton/backButton";
import { customerData } from "./customerData/customerData";
import { controls } from "./simulatedPhone/controls";

test("the back button calls the newest handler, else the navigation container, else leaves the app, unless it is disabled", () => {
  const pressed: string[] = [];
  const stopOld = backButton.onPress(() => pressed.push("old"));
  const stopNew = backButton.onPress(() => pressed.push("new"));
  // While this holds, a press must reach neither the handlers nor the container.
  const enableAgain = backButton.disable();
  backButton.setGoBackOfSimulatedPhone(() => {
    pressed.push("container");
    return true;
  });

  controls.pressBack();
  expect(pressed).toEqual([]);
  enableAgain();
  controls.pressBack();
  stopNew();
  controls.pressBack();
  stopOld();
  controls.pressBack();
  expect(pressed).toEqual(["new", "old", "container"]);
  // A container that returns false hasn't handled the press, so `pressBack` puts the app into the
  // background.
  backButton.setGoBackOfSimulatedPhone(() => false);
  expect(appState.get()).toBe("active");
  controls.pressBack();
  expect(appState.get()).toBe("background");
});

test("calls of all services are recorded in the order in which they were made", () => {
  // Calls recorded earlier would shift the list and break the exact comparison below.
  controls.forgetCalls();
  analytics.logEvent("click", { screen: "Lobby" });
  customerData.track("Clicked Lobby", {});
  analytics.setUserId("u1");
  expect(controls.calls().map(({ call }) => call)).toEqual(["logEvent", "track", "setUserId"]);
  expect(controls.calls("analytics")[0]).toEqual({
    service: "analytics",
    call: "logEvent",
    parameters: ["click", { screen: "Lobby" }],
  });
});
