import { useNavigation } from "@react-navigation/native";
import { useReadFirst } from "../../../frame/useReadFirst";
import { debitPaymentSelector, needDepositOptions } from "../../methods/depositOptions";
import { paymentMethods } from "../../methods/paymentMethods";
import { useOpenCardEntry } from "../../methods/useOpenCardEntry";
import { usePaymentParams } from "../../methods/usePaymentParams";
import type { MethodRow } from "./methodRows";

type Wish = {
  /** As it was typed. */
  selectedAmount: string;
  selected?: Pick<MethodRow, "option" | "savedMethod">;
  /** The user may pay with a new card alone. */
  forceDepositWithDebitCard?: boolean;
};

/** Opens the screen that makes the deposit with what the user has chosen. */
export function useDepositButtonNavigation({ selectedAmount, selected, forceDepositWithDebitCard = false }: Wish) {
  const navigation = useNavigation();
  const openCardEntry = useOpenCardEntry(selectedAmount);
  const money = usePaymentParams(selectedAmount);
  const { press: openNewCard, isReading } = useReadFirst(needDepositOptions, (options) =>
    openCardEntry(debitPaymentSelector(options)),
  );

  const pay = () => {
    if (forceDepositWithDebitCard) return openNewCard();
    if (!selected) return;
    const { option, savedMethod } = selected;
    const { offer, payment: way } = paymentMethods[option.type];
    const payment = { ...money, payment_type_id: savedMethod?.payment_type_id };
    if (savedMethod?.is_expired && offer.saved?.needsDate) navigation.navigate("DepositExpiryUpdate", payment);
    else way.open(navigation, payment);
  };
  return { pay, isReading };
}
