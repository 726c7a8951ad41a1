import { recordedCalls } from "../../device/recorder/recorder";
import { providePort } from "../ports";
import { currentUser } from "../user";
import { requestNotificationPermission } from "./marketing";

jest.mock("../../device/platform/platform", () => ({
  ...jest.requireActual("../../device/platform/platform"),
  isWeb: true,
}));

test("in browsers, only a user who is still signed in gets notifications", async () => {
  const state = currentUser.getState();
  const signInAs = (sub?: string) => providePort(currentUser, { getState: () => ({ ...state, profile: { sub } }) });
  await requestNotificationPermission();
  signInAs("ann");
  await requestNotificationPermission();
  const lateAnswer = requestNotificationPermission();
  signInAs(undefined);
  await lateAnswer;
  const calls = recordedCalls("marketing").map(({ call }) => call);
  expect(calls).toEqual(["requestPushPermission", "requestPushPermission", "unregisterPush"]);
});
