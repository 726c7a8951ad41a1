import { phone } from "../../device/simulatedPhone/phone";
import { URLS } from "../../foundation/config/urls";
import { findLaunchLink, isSocialShareLink } from "./useLinking";

test.each<[string, unknown, string | undefined]>([
  ["opens its link", "kivopickem://deposit", "kivopickem://deposit"],
  ["without a link opens the home", undefined, undefined],
  ["whose link isn't a text opens the home", { android: "kivopickem://deposit" }, undefined],
])("a notification %s", async (_, url, link) => {
  phone.set({ launchLink: null, launchPush: { url } });
  expect(await findLaunchLink()).toBe(link);
});

test.each([
  [`${URLS.APP_LINKS_URL}/e/abc`, true],
  ["kivopickem://entry/abc", true],
  ["entry/abc", true],
  ["https://elsewhere.test/e/abc", false],
  [undefined, false],
])("%s leads to a shared entry: %s", (link, isShared) => expect(isSocialShareLink(link)).toBe(isShared));
