import { useNavigation } from "@react-navigation/native";
import type { Product } from "../../foundation/product";
import type { Routes } from "../../frame/navigation/routes";
import type { PaymentWallet } from "../../session/wallet/paymentWallet";
import { judgeDepositNow } from "./depositAccess";
import { useDepositRefusal } from "./useDepositRefusal";

/** Leads to a deposit into the product's wallet, or says why there is none. */
export function useOpenDeposit() {
  const navigation = useNavigation();
  const refuse = useDepositRefusal();
  return (wallet: Product, params?: Omit<NonNullable<Routes["DepositScreen"]>, "wallet">) => {
    // The screen itself leads on those who must be verified first.
    if (!refuse(judgeDepositNow(wallet)))
      navigation.navigate("DepositScreen", { selectedAmount: "", ...params, wallet });
  };
}

/** For ways that lead past the deposit screen: opens a payment for those who may pay in, and that screen for all others. */
export function useOpenPayment({ product }: PaymentWallet, selectedAmount: string) {
  const openDeposit = useOpenDeposit();
  return (open: () => void) => {
    if (judgeDepositNow(product).is === "open") open();
    else openDeposit(product, { selectedAmount });
  };
}
