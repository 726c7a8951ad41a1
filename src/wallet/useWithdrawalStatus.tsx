import { Box } from "../design/primitives/Box";
import { Text } from "../design/primitives/Text";
import { AnalyticsEvent } from "../foundation/analytics/events";
import KivoAnalytics from "../foundation/analytics/KivoAnalytics";
import { Trans } from "../foundation/texts/Trans";
import { useTranslation } from "../foundation/texts/texts";
import { useLaunchIntercomMessenger } from "../frame/supportMessenger";
import { canWithdrawSelector, hasMadeFirstDepositSelector, useAuthUserConfig } from "../session/account/userConfig";
import { productFlag } from "../session/state/flagsAndTexts";
import { useJurisdictionStore } from "../session/state/jurisdictionStore";
import { emptyWallet } from "../session/wallet/activeWallet";
import { useActiveWallet } from "../session/wallet/useActiveWallet";
import { useWithdrawalMethods } from "./withdrawalMethods";

function WithdrawUnavailable() {
  const { t } = useTranslation("wallet");
  const { launchIntercomMessenger } = useLaunchIntercomMessenger();
  const reasons = [
    t("withdrawal_insufficient_funds_first_bullet"),
    t("withdrawal_insufficient_funds_second_bullet"),
    t("withdrawal_insufficient_funds_third_bullet"),
  ];
  return (
    <Box gap="s16">
      <Text color="gray2">{t("withdrawal_insufficient_funds")}</Text>
      <Box paddingLeft="s16">
        {reasons.map((reason, place) => (
          <Text key={reason} color="gray2">{`${place + 1}. ${reason}`}</Text>
        ))}
      </Box>
      <Text color="gray2">
        <Trans i18nKey="wallet:withdrawal_insufficient_funds_contact_support">
          {null}
          <Text color="gray2" textDecorationLine="underline" role="link" onPress={launchIntercomMessenger}>
            <Text color="gray2">contact support</Text>
          </Text>
        </Trans>
      </Text>
    </Box>
  );
}

/** Whether the user may withdraw from the wallet that money screens work on, and what to show to those who may not. */
export function useWithdrawalStatus() {
  const { t } = useTranslation("wallet");
  const { balance, wallet, walletLoading } = useActiveWallet();
  const { data: isAllowed, isPending: isConfigPending } = useAuthUserConfig({ select: canWithdrawSelector });
  const { data: hasDeposited } = useAuthUserConfig({ select: hasMadeFirstDepositSelector });
  const isOffered = useJurisdictionStore(productFlag("withdraw_enabled"));
  const { data: methods = [], isPending: areMethodsPending } = useWithdrawalMethods();
  return {
    canWithdraw: isAllowed === true && hasDeposited === true && isOffered && balance !== 0 && methods.length > 0,
    /** Nobody knows yet: to say that there is no money would be wrong. */
    isLoading: isConfigPending || areMethodsPending || (walletLoading && wallet === emptyWallet),
    /** For `showInfoSheet`. */
    infoSheetParams: {
      title: t("withdrawal_unavailable_title"),
      description: <WithdrawUnavailable />,
      buttonLabel: t("common:close"),
      handlePress: () => KivoAnalytics.trackProductEvent(AnalyticsEvent.WITHDRAWAL_UNAVAILABLE_CLOSE),
    },
  };
}
