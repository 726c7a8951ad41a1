import { createBrowserService } from "../vendors/browserService";
import type { ServiceResult } from "../vendors/service";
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
      getPushPermission: async (): Promise<ServiceResult<boolean>> => ({
        value: globalThis.Notification?.permission === "granted",
      }),
      getInitialPushPayload: async (): Promise<ServiceResult<null>> => ({ value: null }),
    },
  },
);
