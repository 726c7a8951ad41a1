import { logger } from "../../foundation/logging/logger";
import { loggedLink } from "./linkPath";
import { openBankPage } from "./openBankPage";
import { isOneLink, ONE_LINK_LOG_TAG, openRoute, useLinking } from "./useLinking";

function onInitialLink(link: string) {
  logger.info(ONE_LINK_LOG_TAG, "Initial link ", loggedLink(link));
  openBankPage(link);
}

function onNewLink(link: string) {
  logger.info(ONE_LINK_LOG_TAG, "New link ", loggedLink(link));
  openBankPage(link);
  if (isOneLink(link)) openRoute(link);
}

/** While a product's home is mounted: opens the screens of campaigns' links, and the bank's page for pay-by-bank links. */
export const useOneLinkNavigation = () => useLinking({ source: "OneLink-AppsFlyer", onInitialLink, onNewLink });
