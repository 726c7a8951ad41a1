import { record } from "../recorder/recorder";
import { phone } from "../simulatedPhone/phone";
import type { Cookies } from "./types";

/** Like a phone, the simulated one has no cookies of the app, only those of its web views. */
export const cookies: Cookies = {
  get: () => undefined,
  set: () => {},
  async clearWebViews() {
    record("cookies", "clearWebViews");
    phone.set({ sitesWithCookies: [] });
  },
};
