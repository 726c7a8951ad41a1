import { useNavigation } from "@react-navigation/native";
import { useDepositAmountConverter } from "../../frame/localFlags";
import { type Payment, withoutMethod } from "./payment";
import { PaymentMethodTypes } from "./paymentMethodTypes";

/** Returns a function that opens the card form for a deposit option. */
export function useOpenCardForm(payment: Payment) {
  const navigation = useNavigation();
  const { convertToMinorUnitAmount } = useDepositAmountConverter();
  return (option?: { accountId: string; type: string }) =>
    navigation.navigate("AddDebitCardWebView", {
      ...withoutMethod(payment),
      // Changes the amount only for testers, who can simulate a declined card with $0.25 instead of $25.
      selectedAmount: convertToMinorUnitAmount(payment.selectedAmount),
      paysafeAccountId: option?.accountId ?? "",
      canUse3ds: option?.type === PaymentMethodTypes.Paysafe3ds,
    });
}
