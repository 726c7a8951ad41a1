import { useNavigation } from "@react-navigation/native";
import { Row } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { AnalyticsEvent } from "../../../foundation/analytics/events";
import { useTranslation } from "../../../foundation/texts/texts";
import { productText } from "../../../session/state/flagsAndTexts";
import { useJurisdictionStore } from "../../../session/state/jurisdictionStore";
import { type DepositOption, preferredDebitPaymentSelector, useDepositPaymentMethods } from "../../depositOptions";
import { BankIcon, PayPalIcon, VenmoIcon } from "../../paymentMarks";
import { useDepositButtonNavigation, useOpenCardEntry, usePaymentParams } from "../useDepositButtonNavigation";
import { BoltIcon, DebitCardIcon, PlusIcon } from "./AdditionIcons";
import { AddPaymentMethod } from "./AddPaymentMethod";
import type { OfferedOption } from "./methodRows";

type Props = {
  /** As it was typed. */
  selectedAmount: string;
};

function FastestTag() {
  const { t } = useTranslation("common");
  return (
    <Row
      alignItems="center"
      gap="s4"
      paddingHorizontal="s8"
      paddingVertical="s2"
      borderRadius="r12"
      backgroundColor="purple2"
    >
      <BoltIcon />
      <Text variant="labelMedium" color="gray8">
        {t("fastest")}
      </Text>
    </Row>
  );
}

export function AddPaymentMethodDebitCard({ selectedAmount, card }: Props & { card: DepositOption }) {
  const { t } = useTranslation("transactions");
  const description = useJurisdictionStore(productText("Content Keys", "deposit.debitCard.description"));
  const { data: savedCards = [] } = useDepositPaymentMethods({ select: preferredDebitPaymentSelector });
  const openCardEntry = useOpenCardEntry(selectedAmount);
  return (
    <AddPaymentMethod
      icon={<DebitCardIcon />}
      title={t("add_debit_card")}
      description={description ?? ""}
      tag={savedCards.length === 0 ? <FastestTag /> : undefined}
      analyticsEvent={AnalyticsEvent.DEPOSIT_METHOD_ADD_DEBIT}
      onPress={() => openCardEntry(card)}
    />
  );
}

export function AddPaymentMethodVenmo({ selectedAmount }: Props) {
  const { t } = useTranslation("transactions");
  const navigation = useNavigation();
  return (
    <AddPaymentMethod
      icon={<VenmoIcon />}
      title={t("venmo")}
      description={t("venmo_description")}
      analyticsEvent={AnalyticsEvent.DEPOSIT_METHOD_VENMO}
      onPress={() => navigation.navigate("VenmoDepositScreen", { selectedAmount })}
    />
  );
}

export function AddPaymentMethodPayByBank({ selectedAmount }: Props) {
  const { t } = useTranslation("transactions");
  const navigation = useNavigation();
  const payment = usePaymentParams(selectedAmount);
  return (
    <AddPaymentMethod
      icon={<BankIcon color="white" />}
      title={t("add_bank_account")}
      description={t("add_pay_by_bank_description")}
      analyticsEvent={AnalyticsEvent.DEPOSIT_METHOD_ADD_PAY_BY_BANK}
      onPress={() => navigation.navigate("PayByBankDepositWebViewModal", payment)}
    />
  );
}

export function AddPaymentMethodPayPal({ selectedAmount, paypal }: Props & { paypal: OfferedOption }) {
  const { t } = useTranslation("wallet");
  const { pay: connect } = useDepositButtonNavigation({ selectedAmount, selected: paypal && { option: paypal } });
  return (
    <AddPaymentMethod
      icon={<PayPalIcon />}
      title={t("connect_paypal_account")}
      description={t("complete_on_paypal", { paymentMethodName: paypal.name })}
      onPress={connect}
    />
  );
}

export function AddPaymentMethodBankTransfers({ selectedAmount }: Props) {
  const { t } = useTranslation("transactions");
  const navigation = useNavigation();
  const payment = usePaymentParams(selectedAmount);
  return (
    <AddPaymentMethod
      icon={<PlusIcon />}
      title={t("make_a_bank_transfer")}
      description={t("add_pay_by_bank_description")}
      analyticsEvent={AnalyticsEvent.DEPOSIT_METHOD_ADD_IBT}
      onPress={() => navigation.navigate("MazoomaDepositWebViewModal", payment)}
    />
  );
}
