import { useNavigation } from "@react-navigation/native";
import { useDepositAmountConverter } from "../../frame/localFlags";
import type { Payment } from "./payment";
import { PaymentMethodTypes } from "./paymentMethodTypes";

/** Opens the card form for an option that takes cards. */
export function useOpenCardEntry({ wallet, selectedAmount }: Payment) {
  const navigation = useNavigation();
  const { convertToMinorUnitAmount } = useDepositAmountConverter();
  return (card?: { accountId: string; type: string }) =>
    navigation.navigate("AddDebitCardWebView", {
      wallet,
      selectedAmount: convertToMinorUnitAmount(selectedAmount),
      paysafeAccountId: card?.accountId ?? "",
      canUse3ds: card?.type === PaymentMethodTypes.Paysafe3ds,
    });
}
