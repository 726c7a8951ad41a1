import { openAuthSessionAsync } from "expo-web-browser";
import type { OpenBrowserSession } from "./types";

export const openBrowserSession: OpenBrowserSession = async (address) => {
  const { type } = await openAuthSessionAsync(address, "", {
    preferEphemeralSession: true,
    dismissButtonStyle: "cancel",
    enableBarCollapsing: true,
    enableDefaultShareMenuItem: true,
  });
  return type === "success";
};
