import { act, fireEvent, screen } from "@testing-library/react-native";
import { Text } from "react-native";
import { aUserConfig } from "../../local-backend/world/records.ts";
import { phone } from "../device/simulatedPhone/phone";
import { queryClient } from "../foundation/rest/queryClient";
import { remove } from "../foundation/storage/storage";
import { renderInApp } from "../frame/renderInApp";
import { DID_PROMPT_BIOMETRICS_ENABLE } from "../session/biometrics/biometrics";
import { registerSession } from "../session/register";
import { useJurisdictionStore } from "../session/state/jurisdictionStore";
import { changeUser } from "../session/user/user";
import GuardBiometricsScreen from "./GuardBiometricsScreen";
import { usePromptBiometricGuard } from "./usePromptBiometricGuard";

/** Whether biometrics are on in the account. */
let isOn = false;
/** Whether the service accepts changes of that. */
let acceptsChanges = true;
/** Whether the responses to changes get lost. */
let losesResponses = false;
/** The changes that the app has requested. */
let changes: boolean[] = [];

globalThis.fetch = (async (address: string, request?: RequestInit) => {
  if (address.endsWith("/auth/user/user-security")) {
    const { biometric_enabled } = JSON.parse(String(request?.body));
    changes.push(biometric_enabled);
    if (acceptsChanges) isOn = biometric_enabled;
    if (losesResponses) throw new TypeError("Failed to fetch");
    return new Response("{}", { status: acceptsChanges ? 200 : 422 });
  }
  const data = { config: aUserConfig({ IS_BIOMETRIC_ENABLED: isOn }) };
  return new Response(JSON.stringify({ data }));
}) as typeof fetch;

const waitForUpdates = () => act(() => new Promise<void>((resolve) => setTimeout(resolve, 50)));

function Home() {
  usePromptBiometricGuard();
  return <Text>Lobby</Text>;
}

async function openHome() {
  await renderInApp(<Home />, { route: "PickemHome", screens: { GuardBiometricsScreen } });
  await waitForUpdates();
}

const findOffer = () => screen.queryByText("Make your logins faster");
/** React Native passes a switch's `value` to Android as `on`. */
const getSwitchValue = () => screen.queryByLabelText("Biometrics")?.props.on;

beforeAll(registerSession);
beforeEach(async () => {
  jest.spyOn(console, "error").mockImplementation(() => {});
  isOn = false;
  acceptsChanges = true;
  losesResponses = false;
  changes = [];
  phone.reset();
  queryClient.clear();
  await remove(DID_PROMPT_BIOMETRICS_ENABLE);
  useJurisdictionStore.setState({ product: "pickem", jurisdiction: "CO" });
  changeUser({ guest: false, session: { access_token: "ann", expires_at: Date.now() + 300_000 } });
});
afterEach(() => {
  jest.restoreAllMocks();
  queryClient.clear();
});

test("the offer turns biometrics on, has a switch to turn them off again, and shows once", async () => {
  await openHome();
  expect(findOffer()).toBeOnTheScreen();
  expect([getSwitchValue(), changes]).toEqual([true, [true]]);

  for (const value of [false, true, false]) await fireEvent(screen.getByLabelText("Biometrics"), "valueChange", value);
  await waitForUpdates();
  expect([getSwitchValue(), isOn, changes]).toEqual([false, false, [true, false, true, false]]);

  acceptsChanges = false;
  for (const value of [true, false]) await fireEvent(screen.getByLabelText("Biometrics"), "valueChange", value);
  await waitForUpdates();
  expect([getSwitchValue(), isOn]).toEqual([false, false]);

  acceptsChanges = true;
  losesResponses = true;
  await fireEvent(screen.getByLabelText("Biometrics"), "valueChange", true);
  await waitForUpdates();
  expect([getSwitchValue(), isOn]).toEqual([true, true]);

  await fireEvent.press(screen.getByText("Go to Fantasy Lobby"));
  await waitForUpdates();
  expect(screen.getByText("Lobby")).toBeOnTheScreen();
  expect(findOffer()).toBeNull();
});

test.each<[what: string, prepare: () => unknown, switchValue: boolean | undefined, requestedChanges: boolean[]]>([
  [
    "a rejection by the service",
    () => {
      acceptsChanges = false;
    },
    false,
    [true],
  ],
  ["a phone without a screen lock", () => phone.set({ lock: "none" }), undefined, []],
])("%s is not shown as a success", async (_, prepare, switchValue, requestedChanges) => {
  prepare();
  await openHome();
  expect([getSwitchValue(), changes]).toEqual([switchValue, requestedChanges]);
});

test.each<[users: string, prepare: () => unknown]>([
  ["guests", () => changeUser({ guest: true })],
  [
    "users who have it already",
    () => {
      isOn = true;
    },
  ],
])("%s get no offer", async (_, prepare) => {
  prepare();
  await openHome();
  expect(findOffer()).toBeNull();
});
