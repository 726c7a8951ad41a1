import { useNavigation } from "@react-navigation/native";
import { useDepositAmountConverter } from "../../frame/localFlags";
import { type Payment, withoutMethod } from "./payment";
import { PaymentMethodTypes } from "./paymentMethodTypes";

/** Returns a function that opens the card form for a deposit option. */
export function useOpenCardEntry(payment: Payment) {
  const navigation = useNavigation();
  const { convertToMinorUnitAmount } = useDepositAmountConverter();
  return (card?: { accountId: string; type: string }) =>
    navigation.navigate("AddDebitCardWebView", {
      ...withoutMethod(payment),
      selectedAmount: convertToMinorUnitAmount(payment.selectedAmount),
      paysafeAccountId: card?.accountId ?? "",
      canUse3ds: card?.type === PaymentMethodTypes.Paysafe3ds,
    });
}
