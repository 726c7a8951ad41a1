import { openBankPage } from "./openBankPage";
import { findCampaignPath, openRoute, useLinking } from "./useLinking";

function onNewLink(link: string) {
  openBankPage(link);
  if (findCampaignPath(link)) openRoute(link);
}

/** While a product's home is mounted: opens the screens of campaigns' links, and the bank's page for pay-by-bank links. */
export const useOneLinkNavigation = () =>
  useLinking({ source: "OneLink-AppsFlyer", onInitialLink: openBankPage, onNewLink });
