import { accountTabs } from "../../account/accountRoutes";
import { entriesTabs } from "../../picks/entries/entriesRoutes";
import { lobbyTabs } from "../../picks/lobby/lobbyRoutes";
import { promotionsTabs } from "../../promotions/promotionsRoutes";

export const pickemTabs = { ...lobbyTabs, ...entriesTabs };

/** They stand behind each product's own. */
export const commonTabs = { ...promotionsTabs, ...accountTabs };
