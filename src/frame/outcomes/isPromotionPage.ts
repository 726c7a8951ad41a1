import { URLS } from "../../foundation/config/urls";

/** Whether a page is one of our own on promotions, which may be shown inside another. */
export const isPromotionPage = (address: string) => address.startsWith(`${URLS.PROMO_RAF_PAGE_URL}/`);
