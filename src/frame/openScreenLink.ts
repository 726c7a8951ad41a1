import { openPage } from "../design/webView/openPage";
import { links } from "../device/links/links";
import { logger } from "../foundation/logging/logger";
import type { ScreenLink } from "../session/state/stateConfiguration";
import { user } from "../session/user/user";
import type { Navigation } from "./navigation/homeNavigation";

/** Opens the page of a configured link, over the app or outside it. An address that nothing opens is passed over. */
export async function openScreenLink(navigation: Navigation, { url = "", internal }: ScreenLink) {
  const uri = url.replace("{userId}", () => encodeURIComponent(user.profile.sub ?? ""));
  if (internal) return openPage(navigation, { uri });
  try {
    await links.open(uri);
  } catch (error) {
    logger.warn("[Links]", "A configured link doesn't open", error);
  }
}
