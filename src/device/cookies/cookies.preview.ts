import { record } from "../recorder/recorder";
import { phone } from "../simulatedPhone/phone";
import type { Cookies } from "./types";

export const cookies: Cookies = {
  get: () => undefined,
  set: () => {},
  async clearWebViews() {
    record("cookies", "clearWebViews");
    phone.set({ sitesWithCookies: [] });
  },
};
