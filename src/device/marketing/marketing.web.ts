import { createBrowserService } from "../vendors/browserService";
import type { Marketing } from "./types";

export const marketing = createBrowserService<Marketing>(
  "Marketing",
  async () => {
    const { browserMarketing } = await import("./parts/browserMarketing");
    return browserMarketing;
  },
  {
    overrides: {
      onInAppMessage: () => () => {},
      onPushNotification: () => () => {},
      getPushPermission: async () => ({ value: globalThis.Notification?.permission === "granted" }),
      getInitialPushPayload: async () => ({ value: null }),
    },
  },
);
