import type { ReactNode } from "react";
import { AlertIcon } from "../../design/primitives/AlertIcon";
import { Text } from "../../design/primitives/Text";
import { useAlerts } from "../../design/sheets/useAlerts";
import { Trans } from "../../foundation/texts/Trans";
import { useTranslation } from "../../foundation/texts/texts";
import { useLaunchIntercomMessenger } from "../../frame/supportMessenger";
import { MAX_ODDS } from "../betslip/calculations";
import { useOffer } from "../betslip/hooks";
import { useFormatOdds } from "../markets/odds";

const AlertKey = { MULTI_SELECTION: 0, EXCEED_ODDS_MULTIPLIER: 1 } as const;
export type AlertKey = (typeof AlertKey)[keyof typeof AlertKey];

function ExceedOddsMultiplierAlertMsg() {
  const { t } = useTranslation("betslip_sbk");
  const { showInfoSheet } = useAlerts();
  const { launchIntercomMessenger } = useLaunchIntercomMessenger();
  const limit = useFormatOdds(MAX_ODDS, 0);
  const explain = () =>
    showInfoSheet({
      icon: <AlertIcon />,
      title: t("exceed_odds_multiplier_modal_title"),
      description: t("exceed_odds_multiplier_modal_body", { limit }),
      buttonLabel: t("common:close"),
      secondaryLabel: t("common:contact_us"),
      handleSecondaryPress: launchIntercomMessenger,
    });
  return (
    <Trans i18nKey="betslip_sbk:exceed_odds_multiplier_alert" values={{ limit }}>
      {null}
      {null}
      {null}
      {null}
      <Text variant="bodySmall" fontWeight="700" role="link" onPress={explain}>
        {null}
      </Text>
    </Trans>
  );
}

/** Why the combination can't be placed. */
export function useComboBetCardAlert() {
  const { t } = useTranslation("betslip_sbk");
  const hasSeveralLegs = useOffer(({ combo }) => combo.legs.length > 1);
  const hasMaxOddsError = useOffer(({ combo }) => combo.hasMaxOddsError);
  const alerts: { type: AlertKey; message: ReactNode }[] = [];
  if (!hasSeveralLegs) alerts.push({ type: AlertKey.MULTI_SELECTION, message: t("multi_selection_combo_alert") });
  if (hasMaxOddsError)
    alerts.push({ type: AlertKey.EXCEED_ODDS_MULTIPLIER, message: <ExceedOddsMultiplierAlertMsg /> });
  return alerts;
}
