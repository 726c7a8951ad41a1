import { homeOf, type Navigation, startAbove } from "../../../frame/navigation/homeNavigation";
import { useJurisdictionStore } from "../../../session/state/jurisdictionStore";
import type { PaymentWallet } from "../../../session/wallet/paymentWallet";

/** Leaves everything that is open for the deposit screen above the account, to pay into a wallet. */
export const openDepositAfresh = (navigation: Navigation, { product }: PaymentWallet, selectedAmount?: string) =>
  startAbove(navigation, homeOf(useJurisdictionStore.getState().product, "account"), "DepositScreen", {
    selectedAmount,
    wallet: product,
  });
