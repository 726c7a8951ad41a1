import { recordedCalls } from "../device/recorder/recorder";
import { phone } from "../device/simulatedPhone/phone";
import { shareOnSocial } from "./shareOnSocial";

const message = "Picks & more: https://k.example/e/1?a=b";
const url = "https://k.example/e/1?a=b&c=d";

test.each<[platform: "twitter" | "facebook" | "instagram", isInstalled: boolean, sharedWith: unknown]>([
  ["twitter", true, `twitter://post?message=${encodeURIComponent(message)}`],
  ["facebook", true, `fb-messenger://share?link=${encodeURIComponent(url)}`],
  ["instagram", true, { social: "instagram", type: "text/*", message }],
  ["twitter", false, undefined],
])("sharing with %s, installed: %p", async (platform, isInstalled, sharedWith) => {
  const earlierCallCount = recordedCalls().length;
  phone.set({ otherApps: isInstalled ? "installed" : "missing" });
  const showToast = jest.fn();
  await shareOnSocial({ platform, message, url, cannotOpenAppMessage: "Can't open app", showToast });
  expect(recordedCalls()[earlierCallCount]?.parameters[0]).toEqual(sharedWith);
  expect(showToast).toHaveBeenCalledTimes(isInstalled ? 0 : 1);
});
