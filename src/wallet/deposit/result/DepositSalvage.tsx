import { type RouteProp, useNavigation, useRoute } from "@react-navigation/native";
import { Box } from "../../../design/primitives/Box";
import { Button } from "../../../design/primitives/Button";
import { Text } from "../../../design/primitives/Text";
import { EVENT_TYPES, RUDDERSTACK_EVENTS, trackRudderStackEvent } from "../../../foundation/analytics/customerData";
import { AnalyticsEvent } from "../../../foundation/analytics/events";
import KivoAnalytics from "../../../foundation/analytics/KivoAnalytics";
import { textForCode, useTranslation } from "../../../foundation/texts/texts";
import { useDepositAmountConverter } from "../../../frame/localFlags";
import { navigateHome } from "../../../frame/navigation/homeNavigation";
import type { Routes } from "../../../frame/navigation/routes";
import { OutcomeView } from "../../../frame/OutcomeView";
import { ErrorIcon } from "../../../frame/outcomeIcons";
import { useAcknowledgeOutcomes } from "../../../frame/useAcknowledgeOutcomes";
import { findPaymentMethod } from "../../methods/paymentMethods";
import { useRunIfDepositAllowed } from "../useOpenDeposit";
import { returnToDeposit } from "./leaveDeposit";
import { getAvailableDepositSalvageOptions, getDepositSalvageScreenSubtitle } from "./salvageOptions";

/**
 * Returns a function that pays the same amount with another method. If that needs another choice, like a saved card, it
 * opens the deposit screen.
 */
function usePayWithMethod() {
  const navigation = useNavigation();
  const { convertToMajorUnitAmount } = useDepositAmountConverter();
  const { paymentParams } = useRoute<RouteProp<Routes, "DepositSalvage">>().params;
  // Restores $25 where testers have simulated a declined card with $0.25.
  const selectedAmount = convertToMajorUnitAmount(paymentParams.selectedAmount);
  const payment = { ...paymentParams, selectedAmount };
  const runIfDepositAllowed = useRunIfDepositAllowed(payment);
  return (type: string) =>
    runIfDepositAllowed(() => {
      const method = findPaymentMethod(type);
      const canPayDirectly = method?.buttonAfterDeclinedCard !== undefined;
      if (canPayDirectly) method.payment.open(navigation, payment);
      else returnToDeposit(navigation, payment);
    });
}

function MethodButton({ type }: { type: string }) {
  const payWith = usePayWithMethod();
  const { t } = useTranslation("wallet");
  const { Icon, label: getMethodName, navigatedTo } = findPaymentMethod(type)?.buttonAfterDeclinedCard ?? {};
  const label = t("salvage_screen_button_label", { option: getMethodName?.() ?? textForCode(`wallet:${type}`) });
  const press = () => {
    trackRudderStackEvent(RUDDERSTACK_EVENTS.click("Salvage CTA"), { eventType: EVENT_TYPES.FTD, navigatedTo });
    payWith(type);
    KivoAnalytics.trackProductEvent(AnalyticsEvent.DEPOSIT_SALVAGE, { method: type });
  };
  return (
    <Button
      size="l"
      hierarchy="primary"
      analyticsTag={label}
      label={
        <Box flexDirection="row" alignItems="center" gap="s8">
          {Icon ? <Icon /> : null}
          <Text variant="titleMedium" color="gray8">
            {label}
          </Text>
        </Box>
      }
      onPress={press}
    />
  );
}

/** Offers the state's other payment methods after a bank has declined the card. */
export default function DepositSalvage() {
  const { t } = useTranslation("wallet");
  const navigation = useNavigation();
  const { options, notices } = useRoute<RouteProp<Routes, "DepositSalvage">>().params;
  useAcknowledgeOutcomes(notices);
  const offeredTypes = Object.keys(getAvailableDepositSalvageOptions(options));
  const leave = (event: "DEPOSIT_SALVAGE_ABORT" | "DEPOSIT_SALVAGE_DISMISS") => {
    KivoAnalytics.trackProductEvent(AnalyticsEvent[event]);
    navigateHome(navigation, "account");
  };
  return (
    <OutcomeView
      navBar={{ onClose: () => leave("DEPOSIT_SALVAGE_ABORT") }}
      icon={<ErrorIcon />}
      title={t("salvage_screen_title")}
      subtitle={getDepositSalvageScreenSubtitle(options)}
      buttons={
        <>
          {offeredTypes.map((type) => (
            <MethodButton key={type} type={type} />
          ))}
          <Button
            size="l"
            hierarchy="tertiary"
            label={t("common:dismiss")}
            onPress={() => leave("DEPOSIT_SALVAGE_DISMISS")}
          />
        </>
      }
    />
  );
}
