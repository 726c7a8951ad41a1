import { record } from "../recorder/recorder";
import type { Cookies } from "./types";

export const cookies: Cookies = {
  get: () => undefined,
  set: () => {},
  clearWebViews: async () => record("cookies", "clearWebViews"),
};
