import { openAuthSessionAsync } from "expo-web-browser";
import type { OpenBrowserSession } from "./types";

/** Any link with this scheme ends the session. Without a redirect address the browser would never report success. */
const redirectUrl = "kivopickem:";

export const openBrowserSession: OpenBrowserSession = async (address) => {
  const { type } = await openAuthSessionAsync(address, redirectUrl, {
    preferEphemeralSession: true,
    dismissButtonStyle: "cancel",
    enableBarCollapsing: true,
    enableDefaultShareMenuItem: true,
  });
  return type === "success";
};
