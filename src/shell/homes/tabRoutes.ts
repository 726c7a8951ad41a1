import { accountTabs } from "../../account/accountRoutes";
import { promotionsTabs } from "../../promotions/promotionsRoutes";

/** The tabs after each product's own. */
export const commonTabs = { ...promotionsTabs, ...accountTabs };
