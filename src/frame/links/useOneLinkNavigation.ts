import { appLinks } from "../../foundation/appLinks";
import { logger } from "../../foundation/logging/logger";
import { navigate } from "../navigation/navigationRef";
import { loggedLink } from "./linkPath";
import { openBankPage } from "./openBankPage";
import { extractDeepLinkValue, isOneLink, useLinking } from "./useLinking";

const LOG_TAG = "[OneLink-AppsFlyer]";

/** The screens that campaigns can open. */
const destinations: Record<string, () => void> = {
  deposit: () => navigate("DepositScreen", { selectedAmount: "" }),
  // `follow` also makes Picks the active product.
  event_sport: () => appLinks.follow("/picks/fantasy-pick-slip"),
  gaming_limits: () => navigate("ResponsibleGaming"),
};

/** Opens the bank's page for a pay-by-bank link, or the screen that a campaign's link names. */
function followOneLink(url: string) {
  openBankPage(url);
  if (!isOneLink(url)) return;
  logger.info(LOG_TAG, "Handling redirect link: ", loggedLink(url));
  const value = extractDeepLinkValue(url) ?? "";
  if (Object.hasOwn(destinations, value)) destinations[value]?.();
  else logger.info(LOG_TAG, "Link not handled: ", loggedLink(url));
}

const onInitialLink = (url: string) => {
  logger.info(LOG_TAG, "Initial link ", loggedLink(url));
  followOneLink(url);
};

const onNewLink = (url: string) => {
  logger.info(LOG_TAG, "New link ", loggedLink(url));
  followOneLink(url);
};

/** Opens the screens of campaigns' links while a product's home is mounted. */
export const useOneLinkNavigation = () => useLinking({ source: "OneLink-AppsFlyer", onInitialLink, onNewLink });
