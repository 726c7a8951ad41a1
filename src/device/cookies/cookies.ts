import { Networking } from "react-native";
import { isAndroid } from "../platform/platform";
import type { Cookies } from "./types";

const timeLimitMs = 5000;

export const cookies: Cookies = {
  get: () => undefined,
  set: () => {},
  clearWebViews: () =>
    new Promise((resolve) => {
      if (!isAndroid) return resolve(); // an iPhone's web views are incognito
      Networking.clearCookies(() => resolve());
      // Phones without a web view never call back.
      setTimeout(resolve, timeLimitMs);
    }),
};
