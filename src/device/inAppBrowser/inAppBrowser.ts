import { openAuthSessionAsync } from "expo-web-browser";
import type { OpenBrowserSession } from "./types";

/** Any link into the app ends the session. Without an address to wait for, the browser would never tell of success. */
const wayBack = "kivopickem:";

export const openBrowserSession: OpenBrowserSession = async (address) => {
  const { type } = await openAuthSessionAsync(address, wayBack, {
    preferEphemeralSession: true,
    dismissButtonStyle: "cancel",
    enableBarCollapsing: true,
    enableDefaultShareMenuItem: true,
  });
  return type === "success";
};
