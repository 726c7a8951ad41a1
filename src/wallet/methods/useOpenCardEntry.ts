import { useNavigation } from "@react-navigation/native";
import { useDepositAmountConverter } from "../../frame/localFlags";
import { PaymentMethodTypes } from "./paymentMethodTypes";

/** Opens the card form for an option that takes cards. */
export function useOpenCardEntry(selectedAmount: string) {
  const navigation = useNavigation();
  const { convertToMinorUnitAmount } = useDepositAmountConverter();
  return (card?: { accountId: string; type: string }) =>
    navigation.navigate("AddDebitCardWebView", {
      selectedAmount: convertToMinorUnitAmount(selectedAmount),
      paysafeAccountId: card?.accountId ?? "",
      canUse3ds: card?.type === PaymentMethodTypes.Paysafe3ds,
    });
}
