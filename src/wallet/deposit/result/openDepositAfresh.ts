import { homeOf, type Navigation, startAbove } from "../../../frame/navigation/homeNavigation";
import { useJurisdictionStore } from "../../../session/state/jurisdictionStore";
import { useActiveWalletStore } from "../../../session/wallet/activeWallet";

/** Leaves everything that is open for the deposit screen above the account, to pay into the same wallet. */
export const openDepositAfresh = (navigation: Navigation, selectedAmount?: string) =>
  startAbove(navigation, homeOf(useJurisdictionStore.getState().product, "account"), "DepositScreen", {
    selectedAmount,
    wallet: useActiveWalletStore.getState().activeWalletProduct,
  });
