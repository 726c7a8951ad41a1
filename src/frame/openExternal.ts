import { linkProps } from "../design/primitives/linkProps";
import { openPage } from "../design/webView/openPage";
import { links } from "../device/links/links";
import { isAndroid } from "../device/platform/platform";
import { URLS } from "../foundation/config/urls";
import { logger } from "../foundation/logging/logger";
import type { ScreenLink } from "../session/state/stateConfiguration";
import { user } from "../session/user/user";
import type { Navigation } from "./navigation/homeNavigation";

/** Opens the app's page in the system's settings, where the user can change its permissions. Does nothing in browsers. */
export const openLocationSettings = () => links.openSettings();

const isOnAndroid = () => isAndroid || /android/i.test(navigator.userAgent);

/** Opens the app's page in the phone's app store. */
export const openStore = () =>
  void links
    .open(isOnAndroid() ? URLS.GOOGLE_PLAY_STORE_URL : URLS.APP_STORE_URL)
    .catch((error) => logger.warn("[Store]", "The store doesn't open", error));

const getUrl = ({ url = "" }: ScreenLink) => url.replace("{userId}", () => encodeURIComponent(user.profile.sub ?? ""));

/** Returns a configured link's role and URL for a `Touchable`. Its `onPress` must call `openScreenLink`. */
export function pageLinkProps(link: ScreenLink): ReturnType<typeof linkProps> {
  const url = getUrl(link);
  return /^https?:/i.test(url) ? linkProps(url, "external") : { role: "button" };
}

/** Opens the page of a configured link, inside the app or outside it. A URL that can't be opened is ignored. */
export async function openScreenLink(navigation: Navigation, link: ScreenLink) {
  const uri = getUrl(link);
  if (link.internal) return openPage(navigation, { uri, title: link.label });
  try {
    await links.open(uri);
  } catch (error) {
    logger.warn("[Links]", "A configured link doesn't open", error);
  }
}
