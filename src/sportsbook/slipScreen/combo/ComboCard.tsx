import type { ReactNode } from "react";
import { Pressable, type ViewProps } from "react-native";
import { useShallow } from "zustand/react/shallow";
import { WarningTriangleIcon } from "../../../design/icons/warningIcons";
import { AlertIcon } from "../../../design/primitives/AlertIcon";
import { Banner } from "../../../design/primitives/Banner";
import { Box, Row } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { Loading } from "../../../design/screen/Loading";
import { useAlerts } from "../../../design/sheets/useAlerts";
import { useIsPainted } from "../../../foundation/effects/scheduling";
import { Trans } from "../../../foundation/texts/Trans";
import { useTranslation } from "../../../foundation/texts/texts";
import { useLaunchIntercomMessenger } from "../../../frame/supportMessenger";
import { useSbkBetSlipStore } from "../../betslip/betSlipStore";
import { MAX_ODDS } from "../../betslip/calculations";
import { usePricedSlip } from "../../betslip/hooks";
import type { SbkBetSlipState } from "../../betslip/slip";
import { BetIds, ComboBetTypes } from "../../betslip/vocabulary";
import { useFormatOdds } from "../../markets/odds";
import { BetInputs } from "../../slipCards/BetInputs";
import { BetSlipOdds } from "../../slipCards/BetSlipOdds";
import { closePadOnPress, FocusableStakeNotice } from "../../slipCards/stakeFocus";
import { ComboBetList } from "./ComboBetList";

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
    // The text's tag <4> stands for the fifth child, the link, which receives the tag's content.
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

export function useComboBetCardAlert() {
  const { t } = useTranslation("betslip_sbk");
  const hasSeveralLegs = usePricedSlip(({ combo }) => combo.legs.length > 1);
  const hasMaxOddsError = usePricedSlip(({ combo }) => combo.hasMaxOddsError);
  const alerts: { type: AlertKey; message: ReactNode }[] = [];
  if (!hasSeveralLegs) alerts.push({ type: AlertKey.MULTI_SELECTION, message: t("multi_selection_combo_alert") });
  if (hasMaxOddsError)
    alerts.push({ type: AlertKey.EXCEED_ODDS_MULTIPLIER, message: <ExceedOddsMultiplierAlertMsg /> });
  return alerts;
}

function useComboBetName() {
  const { t } = useTranslation("bets");
  const count = usePricedSlip(({ combo }) => combo.legs.length);
  const isSameGame = usePricedSlip(({ combo }) => combo.type === ComboBetTypes.SGP);
  return isSameGame ? t("script_bet_name", { count }) : t("combo_bet_name", { count });
}

function ComboOdds() {
  const isFetching = useSbkBetSlipStore(({ isSgpFetching }) => isSgpFetching);
  const areOddsKnown = usePricedSlip(({ combo }) => combo.odds > 0);
  return isFetching || !areOddsKnown ? <Loading /> : <BetSlipOdds betId={BetIds.COMBO} variant="titleMedium" />;
}

function ComboBet() {
  const alerts = useComboBetCardAlert();
  const name = useComboBetName();
  if (!alerts.length)
    return (
      <>
        <Row alignItems="center" justifyContent="space-between" gap="s16">
          <Text variant="titleMedium" flex={1}>
            {name}
          </Text>
          <ComboOdds />
        </Row>
        <BetInputs betId={BetIds.COMBO} name={name} />
      </>
    );
  return (
    <FocusableStakeNotice betId={BetIds.COMBO}>
      <Box gap="s16">
        {alerts.map(({ type, message }) => (
          <Banner
            key={type}
            message={message}
            backgroundColor="gray6"
            leftIcon={<WarningTriangleIcon width={24} height={24} />}
          />
        ))}
      </Box>
    </FocusableStakeNotice>
  );
}

/** At least as many legs as fit on a phone's screen. The others are rendered after the first paint. */
const FIRST_LEGS = 8;

/** Returns the ids of the events that contain the slip's first legs. */
function getFirstEventIds({ eventOrder, selections }: SbkBetSlipState) {
  const firstEventIds: string[] = [];
  let legCount = 0;
  for (const id of eventOrder) {
    if (legCount >= FIRST_LEGS) break;
    firstEventIds.push(id);
    legCount += Object.values(selections).filter(({ eventId }) => eventId === id).length;
  }
  return firstEventIds;
}

export function ComboCard({ onBetLayout }: { onBetLayout: ViewProps["onLayout"] }) {
  const lastEventId = useSbkBetSlipStore(({ eventOrder }) => eventOrder.at(-1));
  const isPainted = useIsPainted();
  const eventIds = useSbkBetSlipStore(useShallow((state) => (isPainted ? state.eventOrder : getFirstEventIds(state))));
  return (
    <Pressable accessible={false} tabIndex={-1} {...closePadOnPress} style={{ cursor: "auto" }}>
      <Box gap="s16">
        <Box gap="s16" onLayout={onBetLayout}>
          <ComboBet />
        </Box>
        <Box>
          {eventIds.map((id) => (
            <ComboBetList key={id} eventId={id} isLastEvent={id === lastEventId} />
          ))}
        </Box>
      </Box>
    </Pressable>
  );
}
