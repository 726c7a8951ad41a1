import { useNavigation } from "@react-navigation/native";
import { useAlerts } from "../../design/sheets/useAlerts";
import { useTranslation } from "../../foundation/texts/texts";
import { useDepositAmountConverter } from "../../frame/localFlags";
import { useReadFirst } from "../../frame/useReadFirst";
import { useWalletStore } from "../../session/wallet/playedWallet";
import {
  debitPaymentSelector,
  needDepositOptions,
  preferredPayPalPaymentSelector,
  useDepositPaymentMethods,
} from "../depositOptions";
import { PaymentMethodTypes } from "../paymentMethods";
import type { MethodRow } from "./methods/methodRows";

const { PaysafeMazooma, PaysafePaypal, PaysafeVenmo, Trustly } = PaymentMethodTypes;

type Wish = {
  /** As it was typed. */
  selectedAmount: string;
  selected?: Pick<MethodRow, "option" | "savedMethod">;
  /** The user may pay with a new card alone. */
  forceDepositWithDebitCard?: boolean;
};

/** What a payment needs to know of the money. Without a currency it is in dollars. */
export function usePaymentParams(selectedAmount: string) {
  const currency = useWalletStore(({ wallet }) => wallet?.real_currency);
  return { selectedAmount, currency };
}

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

/** Opens the screen that makes the deposit with what the user has chosen. */
export function useDepositButtonNavigation({ selectedAmount, selected, forceDepositWithDebitCard = false }: Wish) {
  const navigation = useNavigation();
  const { t } = useTranslation("wallet");
  const { showInfoSheet } = useAlerts();
  const openCardEntry = useOpenCardEntry(selectedAmount);
  const money = usePaymentParams(selectedAmount);
  const { data: savedPayPal } = useDepositPaymentMethods({ select: preferredPayPalPaymentSelector });
  const { press: openNewCard, isReading } = useReadFirst(needDepositOptions, (options) =>
    openCardEntry(debitPaymentSelector(options)),
  );

  const payment = { ...money, payment_type_id: selected?.savedMethod?.payment_type_id };
  const openPaymentPage = (selectedPaymentMethodType: PaymentMethodTypes) =>
    navigation.navigate("DepositMethodWebViewModal", { ...payment, selectedPaymentMethodType });
  const explainPayPal = () =>
    showInfoSheet({
      title: t("bank_requirement_modal_title"),
      description: t("bank_requirement_modal_subtitle"),
      buttonLabel: t("bank_requirement_modal_cta_label"),
      handlePress: () => openPaymentPage(PaysafePaypal),
    });

  const pay = () => {
    const type = selected?.option.type;
    if (type === PaysafeMazooma) navigation.navigate("MazoomaDepositWebViewModal", payment);
    else if (type === PaysafePaypal && !savedPayPal) explainPayPal();
    else if (forceDepositWithDebitCard) openNewCard();
    else if (type === PaysafeVenmo) navigation.navigate("VenmoDepositScreen", { selectedAmount });
    else if (type === Trustly) navigation.navigate("TrustlyDepositScreen", payment);
    else if (selected?.savedMethod?.is_expired) navigation.navigate("DepositExpiryUpdate", payment);
    else if (type) openPaymentPage(type);
  };
  return { pay, isReading };
}
