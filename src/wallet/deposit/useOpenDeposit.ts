import { useNavigation } from "@react-navigation/native";
import type { Product } from "../../foundation/product";
import { walletOf } from "../../session/wallet/paymentWallet";
import type { DepositOrigin, Payment } from "../methods/payment";
import { judgeDepositNow } from "./depositAccess";
import { useDepositRefusal } from "./useDepositRefusal";

/** Leads to a deposit into the product's wallet, or says why there is none. */
export function useOpenDeposit() {
  const navigation = useNavigation();
  const refuse = useDepositRefusal();
  return (product: Product, origin?: DepositOrigin, selectedAmount = "") => {
    // The screen itself leads on those who must be verified first.
    if (!refuse(judgeDepositNow(product)))
      navigation.navigate("DepositScreen", { ...origin, wallet: walletOf(product), selectedAmount });
  };
}

/** For ways that lead past the deposit screen: opens a payment for those who may pay in, and that screen for all others. */
export function useOpenPayment({ wallet: { product }, origin, selectedAmount }: Payment) {
  const openDeposit = useOpenDeposit();
  return (open: () => void) => {
    if (judgeDepositNow(product).is === "open") open();
    else openDeposit(product, origin, selectedAmount);
  };
}
