import { useNavigation } from "@react-navigation/native";
import { Fragment } from "react";
import { InfoFilledIcon } from "../../../design/icons/InfoFilledIcon";
import { SmallChevronRightIcon } from "../../../design/icons/SmallChevronRightIcon";
import { RadioItem } from "../../../design/inputs/RadioItem";
import { Banner } from "../../../design/primitives/Banner";
import { Box, Row } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { Touchable } from "../../../design/primitives/Touchable";
import { LineSeparator } from "../../../design/screen/LineSeparator";
import { useModals } from "../../../design/sheets/useModals";
import { AnalyticsEvent } from "../../../foundation/analytics/events";
import KivoAnalytics from "../../../foundation/analytics/KivoAnalytics";
import { useTranslation } from "../../../foundation/texts/texts";
import type { PaymentWallet } from "../../../session/wallet/paymentWallet";
import { ExpiredCardTag } from "../../methods/ExpiredCardTag";
import { PaymentLogo } from "../../methods/PaymentLogo";
import { paymentMethodStyles } from "../../methods/paymentMethodStyles";
import type { WithdrawalMethod } from "../withdrawalMethods";
import { describeMethod, getWithdrawalMethodName } from "./methodNames";
import { useSelectedWithdrawalMethodStore } from "./selectedMethod";

type Props = { wallet: PaymentWallet; method: WithdrawalMethod; methods: WithdrawalMethod[] };

/** Leads on to the amount, for an expired card by way of its new date. */
export function WithdrawalMethodItem({ wallet, method, methods }: Props) {
  const { t } = useTranslation("wallet");
  const navigation = useNavigation();
  const { dismissAll } = useModals();
  const { selectedWithdrawalMethod, setSelectedMethod } = useSelectedWithdrawalMethodStore();
  const isSelected = selectedWithdrawalMethod === method;
  const { type, cc_type, payment_logos, is_expired, closed_loop_remain } = method;

  const choose = () => {
    KivoAnalytics.trackProductEvent(AnalyticsEvent.SELECT_WITHDRAW_METHOD, { method: type });
    setSelectedMethod(method);
    const params = { wallet, selectedMethod: method, methods };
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

/** What the user may withdraw to, and why nothing else. */
export function WithdrawalMethods({ wallet, methods }: Omit<Props, "method">) {
  const { t } = useTranslation("wallet");
  return (
    <Box role="radiogroup" aria-label={t("choose_withdrawal_method")}>
      {methods.map((method, place) => (
        <Fragment key={method.payment_type_id}>
          {place > 0 ? <LineSeparator /> : null}
          <WithdrawalMethodItem wallet={wallet} method={method} methods={methods} />
        </Fragment>
      ))}
      <Box margin="s16">
        <Banner leftIcon={<InfoFilledIcon />} message={t("withdrawal_choose_method_banner")} />
      </Box>
    </Box>
  );
}
