import { links } from "../device/links/links";
import { isAndroid } from "../device/platform/platform";
import { URLS } from "../foundation/config/urls";
import { logger } from "../foundation/logging/logger";

const isOnAndroid = () => isAndroid || /android/i.test(navigator.userAgent);

/** Opens the app's page in the phone's store. */
export const openStore = () =>
  void links
    .open(isOnAndroid() ? URLS.GOOGLE_PLAY_STORE_URL : URLS.APP_STORE_URL)
    .catch((error) => logger.warn("[Store]", "The store doesn't open", error));
