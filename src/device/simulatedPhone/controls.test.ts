/*
 * Checks `controls` together with the services that the app uses, since both work on the same
 * phone and recorder. Handlers tell by their return value whether they take a press, and the first
 * test follows one press after another through that chain.
 */
import { analytics } from "../analytics/analytics";
import { appState } from "../appState/appState";
import { backButton } from "../backButton/backButton";
import { customerData } from "../customerData/customerData";
import { controls } from "./controls";

test("the back button asks the newest handler first, then the container, then leaves the app", () => {
  const pressed: string[] = [];
  // Makes a handler that notes its name and then takes the press or passes it on.
  const take = (name: string, takes: boolean) => () => {
    pressed.push(name);
    return takes;
  };
  const stopOld = backButton.onPress(take("old", true));
  const stopNew = backButton.onPress(take("new", false));
  backButton.setGoBack(take("container", true));

  controls.pressBack();
  // "new" declines, so "old" is asked and the container isn't. `splice(0)` also empties the list,
  // so that each press is checked alone.
  expect(pressed.splice(0)).toEqual(["new", "old"]);
  stopOld();
  controls.pressBack();
  expect(pressed.splice(0)).toEqual(["new", "container"]);
  stopNew();
  // Now nothing takes the press: no handler is left and the container declines.
  backButton.setGoBack(take("container", false));
  expect(appState.get()).toBe("active");
  controls.pressBack();
  expect(appState.get()).toBe("background");
});

test("calls of all services are recorded in the order in which they were made", () => {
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
