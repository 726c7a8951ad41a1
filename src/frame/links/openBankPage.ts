import { links } from "../../device/links/links";
import { CONSTANTS } from "../../foundation/config/constants";
import { logger } from "../../foundation/logging/logger";
import { navigationRef } from "../navigation/navigationRef";

/** Returns the https URL in a pay-by-bank link. */
function getBankUrl(link: string) {
  const marker = CONSTANTS.PAY_BY_BANK_MARKER;
  if (!marker || !link.includes(marker)) return;
  const [, url = ""] = link.split("?url=");
  if (/^https:\/\//i.test(url) && URL.canParse(url)) return new URL(url);
}

const isPayingByBank = () =>
  navigationRef.isReady() &&
  navigationRef.getRootState()?.routes.some(({ name }) => name === "PayByBankDepositWebViewModal");

let lastLink: string | undefined;

/**
 * Opens the bank's page that a pay-by-bank link names. Several callers may receive the same link: it opens only one
 * page. While a payment by bank is open, any bank is allowed. Otherwise a crafted link could lead anywhere, so only
 * known hosts are opened.
 */
export function openBankPage(link: string) {
  const url = getBankUrl(link);
  if (!url || lastLink === link) return;
  if (!isPayingByBank() && !CONSTANTS.PAY_BY_BANK_HOSTS.includes(url.hostname)) return;
  lastLink = link;
  // All callers receive a link in the same task. A later call comes from another press on the same link.
  queueMicrotask(() => {
    lastLink = undefined;
  });
  links.open(url.href).catch((error) => logger.warn("[PayByBank]", "no bank page opened", error));
}
