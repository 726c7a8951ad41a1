import { accountTabs } from "../../account/accountRoutes";
import { entriesTabs } from "../../picks/entries/entriesRoutes";
import { lobbyTabs } from "../../picks/lobby/lobbyRoutes";
import { promotionsTabs } from "../../promotions/promotionsRoutes";
import { betslipTabs } from "../../sportsbook/betslip/betslipRoutes";
import { marketsTabs } from "../../sportsbook/markets/marketsRoutes";

/** The tabs of each home, in their order. The state's settings know them by their names. */
export const pickemTabs = { ...lobbyTabs, ...entriesTabs };
export const sbkTabs = { ...marketsTabs, ...betslipTabs };

/** They stand behind each product's own. */
export const commonTabs = { ...promotionsTabs, ...accountTabs };
