import { homeOf, type Navigation, startAbove } from "../../frame/navigation/homeNavigation";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";

/** Leaves everything that is open for the deposit screen above the account. */
export const openDepositAfresh = (navigation: Navigation, selectedAmount?: string) =>
  startAbove(navigation, homeOf(useJurisdictionStore.getState().product, "account"), "DepositScreen", {
    selectedAmount,
  });
