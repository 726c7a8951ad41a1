import { beginsWith } from "../../foundation/config/beginsWith";
import { URLS } from "../../foundation/config/urls";

/** Whether a URL is one of our own promotion pages, which can be embedded. */
export const isPromotionPage = (address: string) => beginsWith(address, `${URLS.PROMO_RAF_PAGE_URL}/`);
