import { act, screen, userEvent } from "@testing-library/react-native";
import { controls } from "../../device/simulatedPhone/controls";
import type { ErrorModalParams, SuccessModalParams } from "../frameRoutes";
import { navigationRef } from "../navigation/navigationRef";
import { renderInApp } from "../renderInApp";
import ErrorModal from "./ErrorModal";
import SuccessModal from "./SuccessModal";

// React Navigation warns about functions in params. These screens need them: the params say what the buttons do.
jest.spyOn(console, "warn").mockImplementation();

const press = (name: string) => userEvent.press(screen.queryByText(name) ?? screen.getByLabelText(name));
const getOpenRoute = () => navigationRef.getCurrentRoute()?.name;

async function open(name: "ErrorModal" | "SuccessModal", params: ErrorModalParams & SuccessModalParams) {
  await renderInApp(null, { route: "Below", screens: { ErrorModal, SuccessModal } });
  await act(async () => navigationRef.navigate(name, params));
}

test.each<[button: string, param: keyof ErrorModalParams]>([
  ["Contact us", "handlePress"],
  ["Dismiss", "handleSecondaryButtonPress"],
  ["Close", "closeIconHandlePress"],
])("the button %s of an error goes back, or calls %s if that is given", async (button, param) => {
  const params = { title: "Failed", primaryButton: "Contact us" };
  const handler = jest.fn();
  await open("ErrorModal", { ...params, [param]: handler });
  await press(button);
  expect(handler).toHaveBeenCalledTimes(1);
  expect(getOpenRoute()).toBe("ErrorModal");

  await act(async () => navigationRef.setParams({ [param]: undefined }));
  await press(button);
  expect(getOpenRoute()).toBe("Below");
});

test("the back button can't close a success message; its own button closes it, and then calls the handler", async () => {
  let routeAfterPress: string | undefined;
  await open("SuccessModal", {
    primaryButton: "Done",
    handlePress: () => {
      routeAfterPress = getOpenRoute();
    },
  });
  await act(async () => controls.pressBack());
  expect(getOpenRoute()).toBe("SuccessModal");
  expect(controls.get().appState).toBe("active");
  await press("Done");
  expect(routeAfterPress).toBe("Below");
});
