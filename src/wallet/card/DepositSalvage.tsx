import { type RouteProp, useNavigation, useRoute } from "@react-navigation/native";
import type { ComponentType } from "react";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { BottomBar } from "../../design/screen/BottomBar";
import { Screen } from "../../design/screen/Screen";
import { ScreenNavBar } from "../../design/screen/ScreenNavBar";
import { common } from "../../design/tokens/common";
import { isWeb } from "../../device/platform/platform";
import { EVENT_TYPES, RUDDERSTACK_EVENTS, trackRudderStackEvent } from "../../foundation/analytics/customerData";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { textForCode, useTranslation } from "../../foundation/texts/texts";
import { ErrorIcon } from "../../frame/ErrorIcon";
import { useDepositAmountConverter } from "../../frame/localFlags";
import { navigateHome } from "../../frame/navigation/homeNavigation";
import type { Routes } from "../../frame/navigation/routes";
import { OutcomeMessage } from "../../frame/OutcomeMessage";
import { getAvailableDepositSalvageOptions, getDepositSalvageScreenSubtitle } from "../deposit/salvageOptions";
import { BankIcon, PayPalIcon, VenmoIcon } from "../paymentMarks";
import { PaymentMethodTypes } from "../paymentMethods";
import { useOpenPayment } from "../useOpenDeposit";

const { PaysafeVenmo, PaysafeMazooma, PaysafePaypal, PaysafePayByBank } = PaymentMethodTypes;

/** What stands on a way's button, and what reports call it. */
const looks: Record<string, { Icon: ComponentType; navigatedTo: string } | undefined> = {
  [PaysafeVenmo]: { Icon: VenmoIcon, navigatedTo: "Venmo" },
  [PaysafeMazooma]: { Icon: BankIcon, navigatedTo: "Bank transfers" },
  [PaysafePaypal]: { Icon: PayPalIcon, navigatedTo: "Paypal" },
  [PaysafePayByBank]: { Icon: BankIcon, navigatedTo: "Pay by Bank" },
};

/** Opens the screen that pays the same amount in another way. */
function useOtherWay() {
  const navigation = useNavigation();
  const { convertToMajorUnitAmount } = useDepositAmountConverter();
  const { paymentParams } = useRoute<RouteProp<Routes, "DepositSalvage">>().params;
  const selectedAmount = convertToMajorUnitAmount(paymentParams.selectedAmount);
  const payment = { ...paymentParams, selectedAmount };
  const openPayment = useOpenPayment(selectedAmount);
  return (type: string) =>
    openPayment(() => {
      if (type === PaysafeVenmo) navigation.navigate("VenmoDepositScreen", { selectedAmount });
      else if (type === PaysafeMazooma) navigation.navigate("MazoomaDepositWebViewModal", payment);
      else if (type === PaysafePaypal || type === PaysafePayByBank)
        navigation.navigate("DepositMethodWebViewModal", { ...payment, selectedPaymentMethodType: type });
      else navigation.navigate("DepositScreen", { selectedAmount }, { merge: true });
    });
}

function WayButton({ type }: { type: string }) {
  const open = useOtherWay();
  const { t } = useTranslation("wallet");
  const { Icon, navigatedTo } = looks[type] ?? {};
  const label = t("salvage_screen_button_label", { option: textForCode(`wallet:${type}`) });
  const press = () => {
    trackRudderStackEvent(RUDDERSTACK_EVENTS.click("Salvage CTA"), { eventType: EVENT_TYPES.FTD, navigatedTo });
    open(type);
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

/** Offers the state's other ways to pay after a bank has refused the card. */
export default function DepositSalvage() {
  const { t } = useTranslation("wallet");
  const navigation = useNavigation();
  const { options } = useRoute<RouteProp<Routes, "DepositSalvage">>().params;
  const offered = Object.keys(getAvailableDepositSalvageOptions(options)).filter(
    (type) => !(isWeb && type === PaysafeVenmo),
  );
  const leave = (event: "DEPOSIT_SALVAGE_ABORT" | "DEPOSIT_SALVAGE_DISMISS") => () => {
    KivoAnalytics.trackProductEvent(AnalyticsEvent[event]);
    navigateHome(navigation, "account");
  };
  return (
    <Screen edges={["top", "bottom"]}>
      <ScreenNavBar closeIconMode="close" onClose={leave("DEPOSIT_SALVAGE_ABORT")} />
      <Box flex={1} paddingHorizontal="s16" style={common.narrow}>
        <OutcomeMessage
          icon={<ErrorIcon />}
          title={t("salvage_screen_title")}
          subtitle={getDepositSalvageScreenSubtitle(options)}
        />
        <BottomBar>
          <Box gap="s8" paddingBottom="s16">
            {offered.map((type) => (
              <WayButton key={type} type={type} />
            ))}
            <Button
              size="l"
              hierarchy="tertiary"
              label={t("common:dismiss")}
              onPress={leave("DEPOSIT_SALVAGE_DISMISS")}
            />
          </Box>
        </BottomBar>
      </Box>
    </Screen>
  );
}
