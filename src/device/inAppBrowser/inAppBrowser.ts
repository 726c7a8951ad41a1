import { dismissAuthSession, openAuthSessionAsync } from "expo-web-browser";
import { links } from "../links/links";
import { isIos } from "../platform/platform";
import type { OpenBrowserSession } from "./types";

/** Any link with this scheme ends the session. Without a redirect address the browser would never report success. */
const redirectUrl = "kivopickem:";

export const openBrowserSession: OpenBrowserSession = async (address) => {
  let hasReturned = false;
  // If the user signs in in the bank's own app, the link comes from there. On iPhones, only links in the browser end the session.
  const stopListening = links.onLink((link) => {
    if (!isIos || !link.startsWith(redirectUrl)) return;
    hasReturned = true;
    dismissAuthSession();
  });
  try {
    const { type } = await openAuthSessionAsync(address, redirectUrl, {
      preferEphemeralSession: true,
      dismissButtonStyle: "cancel",
      enableBarCollapsing: true,
      enableDefaultShareMenuItem: true,
    });
    return hasReturned || type === "success";
  } finally {
    stopListening();
  }
};
