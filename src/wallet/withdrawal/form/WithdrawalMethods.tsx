import { useNavigation } from "@react-navigation/native";
import { Fragment } from "react";
import { StyleSheet, View } from "react-native";
import { SmallChevronDownIcon, SmallChevronRightIcon } from "../../../design/icons/chevronIcons";
import { InfoFilledIcon } from "../../../design/icons/infoIcons";
import { Banner } from "../../../design/primitives/Banner";
import { Box, Row } from "../../../design/primitives/Box";
import { RadioItem } from "../../../design/primitives/RadioItem";
import { Text } from "../../../design/primitives/Text";
import { Touchable } from "../../../design/primitives/Touchable";
import { LineSeparator } from "../../../design/screen/LineSeparator";
import { useAlerts } from "../../../design/sheets/useAlerts";
import { useModals } from "../../../design/sheets/useModals";
import { common } from "../../../design/tokens/common";
import { designSystem } from "../../../design/tokens/designSystem";
import { AnalyticsEvent } from "../../../foundation/analytics/events";
import KivoAnalytics from "../../../foundation/analytics/KivoAnalytics";
import { createPersistedStore } from "../../../foundation/stores/persistedStore";
import { clearOnSignOut } from "../../../foundation/stores/userData";
import { useTranslation } from "../../../foundation/texts/texts";
import type { PaymentWallet } from "../../../session/wallet/paymentWallet";
import { paymentMethodStyles } from "../../methods/AddPaymentMethod";
import type { WithdrawalMethod } from "../../methods/methodQueries";
import { PaymentLogo } from "../../methods/PaymentLogo";
import { ExpiredCardTag } from "../../methods/PaymentMethodContent";
import { findPaymentMethod, paymentMethods } from "../../methods/paymentMethods";

type SelectedWithdrawalMethodStore = {
  selectedWithdrawalMethod?: WithdrawalMethod;
  setSelectedMethod: (method: WithdrawalMethod) => void;
};

/** Remembers the method that the user last pressed in the list, which marks it. */
export const useSelectedWithdrawalMethodStore = createPersistedStore<SelectedWithdrawalMethodStore>(
  { name: "selected-withdrawal-method-storage" },
  (set) => ({ setSelectedMethod: (selectedWithdrawalMethod) => set({ selectedWithdrawalMethod }) }),
);

clearOnSignOut(() => useSelectedWithdrawalMethodStore.setState({ selectedWithdrawalMethod: undefined }));

/** `cc_type` is a card's brand code or a bank account's name. Unknown types count as cards. */
export const getWithdrawalMethodName = (type: string, cc_type = "") =>
  (findPaymentMethod(type) ?? paymentMethods.paysafe).withdrawal.getTitle(cc_type);

/** Returns the method's type and number: "Debit card (•••• 1234)". */
export const describeMethod = ({ type, cc_last4, venmo_id }: WithdrawalMethod) =>
  [findPaymentMethod(type)?.withdrawal.getSubtitle?.(), cc_last4 && `(•••• ${cc_last4})`, venmo_id && `(${venmo_id})`]
    .filter(Boolean)
    .join(" ");

type ItemProps = { wallet: PaymentWallet; method: WithdrawalMethod };

/** Opens the form for the amount. An expired card needs its new expiry date first. */
export function WithdrawalMethodItem({ wallet, method }: ItemProps) {
  const { t } = useTranslation("wallet");
  const navigation = useNavigation();
  const { dismissAll } = useModals();
  const { selectedWithdrawalMethod, setSelectedMethod } = useSelectedWithdrawalMethodStore();
  // Compared by identity, so that nothing is marked after a restart.
  const isSelected = selectedWithdrawalMethod === method;
  const { type, cc_type, payment_logos, is_expired, closed_loop_remain } = method;

  const choose = () => {
    KivoAnalytics.trackProductEvent(AnalyticsEvent.SELECT_WITHDRAW_METHOD, { method: type });
    setSelectedMethod(method);
    const params = { wallet, selectedMethod: method };
    dismissAll(() => navigation.navigate(is_expired ? "WithdrawalExpiryUpdate" : "WithdrawForm", params));
  };
  return (
    <Touchable
      role={is_expired ? "button" : "radio"}
      aria-checked={is_expired ? undefined : isSelected}
      style={paymentMethodStyles.listItem}
      onPress={choose}
    >
      <PaymentLogo source={payment_logos} />
      <Box flex={1}>
        <Text variant="bodyMedium">{getWithdrawalMethodName(type, cc_type)}</Text>
        <Text variant="bodySmall" color="gray2" numberOfLines={1}>
          {describeMethod(method)}
        </Text>
        {closed_loop_remain > 0 ? (
          <Text variant="bodySmall" color="gray2">
            {t("withdrawal_required_distribution", { amount: closed_loop_remain })}
          </Text>
        ) : null}
      </Box>
      {is_expired ? (
        <Row alignItems="center" gap="s12" marginRight="s12">
          <ExpiredCardTag />
          <SmallChevronRightIcon />
        </Row>
      ) : (
        <Box marginRight="s12">
          <RadioItem selected={isSelected} />
        </Box>
      )}
    </Touchable>
  );
}

type Props = { wallet: PaymentWallet; methods: WithdrawalMethod[] };

/** The methods that the user may withdraw to, and why there are no others. */
export function WithdrawalMethods({ wallet, methods }: Props) {
  const { t } = useTranslation("wallet");
  return (
    <Box role="radiogroup" aria-label={t("choose_withdrawal_method")}>
      {methods.map((method, index) => (
        <Fragment key={method.payment_type_id}>
          {index > 0 ? <LineSeparator /> : null}
          <WithdrawalMethodItem wallet={wallet} method={method} />
        </Fragment>
      ))}
      <Box margin="s16">
        <Banner leftIcon={<InfoFilledIcon />} message={t("withdrawal_choose_method_banner")} />
      </Box>
    </Box>
  );
}

/** Shows where the money goes. A press changes it if there is a choice. */
export function MethodChip({ wallet, method, methods }: Props & ItemProps) {
  const { t } = useTranslation("wallet");
  const { showInfoSheet } = useAlerts();
  const content = (
    <>
      <PaymentLogo source={method.payment_logos} width={22} height={16} containerStyle={styles.logo} />
      <Text variant="bodyMedium">{describeMethod(method)}</Text>
    </>
  );
  if (methods.length < 2) return <View style={styles.chip}>{content}</View>;
  const change = () => {
    KivoAnalytics.trackProductEvent(AnalyticsEvent.WITHDRAW_CHANGE_METHOD, { method: method.type });
    showInfoSheet({
      title: t("withdrawal_methods"),
      description: <WithdrawalMethods wallet={wallet} methods={methods} />,
    });
  };
  return (
    <Touchable role="button" hitSlop={8} style={[styles.chip, styles.pill]} onPress={change}>
      {content}
      <SmallChevronDownIcon />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  chip: { ...common.row, alignItems: "center", gap: 8 },
  pill: {
    borderWidth: 1,
    borderColor: designSystem.colors.gray5,
    borderRadius: 20,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  logo: { marginRight: 0, borderRadius: 2 },
});
