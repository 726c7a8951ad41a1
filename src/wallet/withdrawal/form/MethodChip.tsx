import { StyleSheet, View } from "react-native";
import { SmallChevronDownIcon } from "../../../design/icons/SmallChevronDownIcon";
import { Text } from "../../../design/primitives/Text";
import { Touchable } from "../../../design/primitives/Touchable";
import { useAlerts } from "../../../design/sheets/useAlerts";
import { common } from "../../../design/tokens/common";
import { designSystem } from "../../../design/tokens/designSystem";
import { AnalyticsEvent } from "../../../foundation/analytics/events";
import KivoAnalytics from "../../../foundation/analytics/KivoAnalytics";
import { useTranslation } from "../../../foundation/texts/texts";
import type { PaymentWallet } from "../../../session/wallet/paymentWallet";
import { PaymentLogo } from "../../methods/PaymentLogo";
import type { WithdrawalMethod } from "../withdrawalMethods";
import { describeMethod } from "./methodNames";
import { WithdrawalMethods } from "./WithdrawalMethods";

type Props = { wallet: PaymentWallet; method: WithdrawalMethod; methods: WithdrawalMethod[] };

/** Where the money goes. A press changes it, if there is a choice. */
export function MethodChip({ wallet, method, methods }: Props) {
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
