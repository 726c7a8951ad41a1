import { phone } from "../../device/simulatedPhone/phone";
import { findLaunchLink } from "./parts/launchLink";

test.each<[string, unknown, string | undefined]>([
  ["leads where it says", "kivopickem://deposit", "kivopickem://deposit"],
  ["without an address opens the home", undefined, undefined],
  ["whose address is no text opens the home", { android: "kivopickem://deposit" }, undefined],
])("a notification %s", async (_, url, link) => {
  phone.set({ launchLink: null, launchPush: { url } });
  expect(await findLaunchLink()).toBe(link);
});
