import { type ReactNode, useEffect, useEffectEvent } from "react";
import { Box, Row } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { designSystem, SEPARATOR_HEIGHT } from "../../../design/tokens/designSystem";
import { useTranslation } from "../../../foundation/texts/texts";
import { productFlag } from "../../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../../session/state/jurisdictionStore";
import { AcceptHigherMultiplerSwitch, AcceptMultiplierChangeSwitch } from "../../betslip/MultiplierSwitches";
import { BetInfoSheet } from "../../slipCards/BetInfoSheet";
import { useMultiplierChangedBets } from "./betInfos";

/** The height of the sheet's switches and buttons, in points. */
const HEIGHT_AROUND_TABLE = 335;

/** Lists the bets whose odds have changed. The sheet closes once none is left to accept. */
export function MultiplierChangedInfoSheetBody({ dismissInfoSheet }: { dismissInfoSheet: () => void }) {
  const { t } = useTranslation("betslip_sbk");
  const bets = useMultiplierChangedBets();
  const isEverythingAccepted = bets.length === 0;
  const close = useEffectEvent(dismissInfoSheet);
  useEffect(() => {
    if (isEverythingAccepted) close();
  }, [isEverythingAccepted]);
  return (
    <BetInfoSheet
      heightAroundTable={HEIGHT_AROUND_TABLE}
      bets={bets}
      header={
        <Box gap="s8" paddingBottom="s16">
          <Text role="heading" variant="headlineMedium" textAlign="center">
            {t("multiplier_changes")}
          </Text>
          <Text variant="bodyMedium" color="gray2" textAlign="center">
            {t("multiplier_changes_description")}
          </Text>
        </Box>
      }
    />
  );
}

const SwitchContainerRow = ({ label, switchButton }: { label: string; switchButton: ReactNode }) => (
  <Row alignItems="center" justifyContent="space-between" gap="s16" paddingVertical="s16">
    <Text variant="bodyMedium" flex={1}>
      {label}
    </Text>
    {switchButton}
  </Row>
);

/** The user's settings for accepting new odds without a review. */
export function MultiplierChangedInfoSheetFooter() {
  const { t } = useTranslation("betslip_sbk");
  const canAcceptHigher = useJurisdictionStore(productFlag("higher_multiplier_toggle_enabled"));
  return (
    <Box
      paddingHorizontal="s16"
      marginBottom="s16"
      style={{ marginHorizontal: -16, borderTopWidth: SEPARATOR_HEIGHT, borderTopColor: designSystem.colors.gray4 }}
    >
      <SwitchContainerRow
        label={t("always_accept_multiplier_changes")}
        switchButton={<AcceptMultiplierChangeSwitch />}
      />
      {canAcceptHigher ? (
        <SwitchContainerRow
          label={t("always_accept_higher_multipliers")}
          switchButton={<AcceptHigherMultiplerSwitch />}
        />
      ) : null}
    </Box>
  );
}
