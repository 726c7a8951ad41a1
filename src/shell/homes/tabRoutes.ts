import { accountTabs } from "../../account/accountRoutes";
import { promotionsTabs } from "../../promotions/promotionsRoutes";

/** The tabs that both products have. They come after the product's own. */
export const commonTabs = { ...promotionsTabs, ...accountTabs };
