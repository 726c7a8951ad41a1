import * as braze from "@braze/web-sdk";
import { requireKeys } from "../../vendors/browserService";
import type { Marketing } from "../types";

type BrowserMarketing = Pick<Marketing, "changeUser" | "openSession" | "unregisterPush"> & {
  start(...settings: Parameters<Marketing["start"]>): void;
  requestPushPermission(): Promise<boolean>;
};

export const browserMarketing: BrowserMarketing = {
  start({ apiKey, baseUrl }) {
    requireKeys(apiKey, baseUrl);
    if (!braze.isInitialized()) braze.initialize(apiKey, { baseUrl, enableLogging: true });
    braze.automaticallyShowInAppMessages();
  },
  changeUser: (userId) => braze.changeUser(userId),
  openSession: () => braze.openSession(),
  requestPushPermission: () =>
    new Promise((resolve) => {
      if (!braze.isPushSupported()) resolve(false);
      else
        braze.requestPushPermission(
          () => resolve(true),
          () => resolve(false),
        );
    }),
  unregisterPush: () => braze.unregisterPush(),
};
