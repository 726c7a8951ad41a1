import { act, screen, userEvent } from "@testing-library/react-native";
import { Text } from "react-native";
import { record } from "../device/recorder/recorder";
import { controls } from "../device/simulatedPhone/controls";
import { supportMessenger } from "../device/supportMessenger/supportMessenger";
import { changeUser } from "../session/user/user";
import { navigationRef } from "./navigation/navigationRef";
import { renderInApp } from "./renderInApp";
import { updateUserDataForIntercom, useLaunchIntercomMessenger } from "./supportMessenger";

const subject = { customAttributes: { payment_type: "deposit" } };

function Help() {
  const { launchIntercomMessenger } = useLaunchIntercomMessenger(() => updateUserDataForIntercom(subject));
  return <Text onPress={launchIntercomMessenger}>Contact us</Text>;
}

const waitForNavigation = () => act(() => new Promise<void>((resolve) => setTimeout(resolve, 400)));

const callsThatOpenMessenger = ["updateUser", "present", "setLauncherVisible"];

afterEach(() => jest.restoreAllMocks());

test.each<
  [
    who: string,
    builtFor: "production" | "staging",
    accessToken: string | undefined,
    hasMessenger: boolean,
    messengerCalls: string[],
    openRoute: string,
  ]
>([
  ["a user", "production", "token", true, callsThatOpenMessenger, "Help"],
  ["a user where there is no messenger", "production", "token", false, callsThatOpenMessenger, "ModalWebView"],
  ["a guest", "production", undefined, true, [], "ModalWebView"],
  ["a user of a test build", "staging", "token", true, [], "Help"],
  ["a guest of a test build", "staging", undefined, true, [], "Help"],
])(
  "support opens in the right place for %s",
  async (_, builtFor, accessToken, hasMessenger, messengerCalls, openRoute) => {
    controls.set({ builtFor });
    controls.forgetCalls();
    changeUser({ session: accessToken ? { access_token: accessToken } : null });
    if (!hasMessenger)
      jest.spyOn(supportMessenger, "present").mockImplementation(async () => {
        record("supportMessenger", "present");
        return { error: new Error("There is no messenger") };
      });
    await renderInApp(<Help />, { route: "Help", otherRoutes: ["ModalWebView"] });
    await userEvent.press(screen.getByText("Contact us"));
    await waitForNavigation();
    expect(controls.calls("supportMessenger").map(({ call }) => call)).toEqual(messengerCalls);
    expect(navigationRef.getCurrentRoute()?.name).toBe(openRoute);
  },
);
