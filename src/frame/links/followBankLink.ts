import { links } from "../../device/links/links";
import { CONSTANTS } from "../../foundation/config/constants";
import { logger } from "../../foundation/logging/logger";
import { navigationRef } from "../navigation/navigationRef";

/** The address behind the first "?url=" of a pay-by-bank link, if it is one of a page. */
function bankAddress(link: string) {
  const marker = CONSTANTS.PAY_BY_BANK_MARKER;
  if (!marker || !link.includes(marker)) return;
  const [, address = ""] = link.split("?url=");
  if (/^https:\/\//i.test(address) && URL.canParse(address)) return new URL(address);
}

const isPayingByBank = () =>
  navigationRef.isReady() &&
  navigationRef.getRootState()?.routes.some(({ name }) => name === "PayByBankDepositWebViewModal");

let followed: string | undefined;

/**
 * Leads the user on to the bank that a pay-by-bank link names. Whoever hears of links may call this: one link opens one
 * page. While a payment by bank is open its bank may be any; otherwise a crafted link could lead anywhere, so only hosts
 * that we know are opened.
 */
export function followBankLink(link: string) {
  const address = bankAddress(link);
  if (!address || followed === link) return;
  if (!isPayingByBank() && !CONSTANTS.PAY_BY_BANK_HOSTS.includes(address.hostname)) return;
  followed = link;
  // All who hear of a link do so in the same turn. Later it is another press on the same link.
  queueMicrotask(() => {
    followed = undefined;
  });
  links.open(address.href).catch((error) => logger.warn("[PayByBank]", "no bank page opened", error));
}
