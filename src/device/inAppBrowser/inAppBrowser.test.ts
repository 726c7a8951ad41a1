import { dismissAuthSession, openAuthSessionAsync, type WebBrowserAuthSessionResult } from "expo-web-browser";
import { controls } from "../simulatedPhone/controls";
// With its extension, this is the module for real phones. Without it, tests get the simulated phone's.
import { openBrowserSession } from "./inAppBrowser.ts";

jest.mock("../platform/platform", () => ({ isAndroid: false, isIos: true }));
jest.mock("expo-web-browser", () => ({ openAuthSessionAsync: jest.fn(), dismissAuthSession: jest.fn() }));

test("an iPhone's browser closes when the user returns from another app, such as a bank's", async () => {
  const session = Promise.withResolvers<WebBrowserAuthSessionResult>();
  jest.mocked(openAuthSessionAsync).mockReturnValue(session.promise);
  jest.mocked(dismissAuthSession).mockImplementation(() => session.resolve({ type: "dismiss" } as never));
  const hasReturned = openBrowserSession("https://bank-one.example/oauth/login");
  controls.openLink("kivopickem://");
  expect(await hasReturned).toBe(true);
});
