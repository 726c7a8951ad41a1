import { accountTabs } from "../../account/accountRoutes";
import { promotionsTabs } from "../../promotions/promotionsRoutes";

/** They stand behind each product's own. */
export const commonTabs = { ...promotionsTabs, ...accountTabs };
