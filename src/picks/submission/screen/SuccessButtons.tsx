import { useNavigation } from "@react-navigation/native";
import { Box } from "../../../design/primitives/Box";
import { Button } from "../../../design/primitives/Button";
import { designSystem } from "../../../design/tokens/designSystem";
import { AnalyticsEvent } from "../../../foundation/analytics/events";
import KivoAnalytics from "../../../foundation/analytics/KivoAnalytics";
import { trackRUMAction } from "../../../foundation/logging/monitoring";
import type { PaymentIntent } from "../../../foundation/money/types";
import { useTranslation } from "../../../foundation/texts/texts";
import { useBetslipNavigation } from "../../../frame/navigation/useBetslipNavigation";
import { usePushPrimerEligibility } from "../../../frame/pushPrimer";
import { useReadFirst } from "../../../frame/useReadFirst";
import { productFlag } from "../../../session/state/flagsAndTexts";
import { useJurisdictionStore } from "../../../session/state/jurisdictionStore";
import { readLineup } from "../../entries/readLineup";
import { useTakeLineup } from "../../slip/useTakeLineup";
import { clearLineupOf, isOnSlip } from "../placing/placedLineup";
import { useRateApp } from "./useRateApp";

/** Leads back to the slip with the entry's lineup, which the slip may have given up for the next one. */
function useReuseLineup({ entry: { id }, intent }: Props) {
  const { getState } = useNavigation();
  const { navigateToPickslip, resetToFantasyPickSlip } = useBetslipNavigation();
  const takeLineup = useTakeLineup();
  const openSlip = () =>
    getState()?.routes.some(({ name }) => name === "FantasyPickSlip")
      ? resetToFantasyPickSlip()
      : navigateToPickslip(true);
  const { press: readAndTake, isReading } = useReadFirst(
    () => readLineup(id),
    (lineup) => takeLineup(lineup, { entryId: id }, { openSlip }),
  );
  const reuse = () => {
    KivoAnalytics.trackEvent(AnalyticsEvent.REUSE_LINEUP);
    trackRUMAction("re-use_lineup");
    if (intent && isOnSlip(intent)) openSlip();
    else readAndTake();
  };
  return { reuse, isReading };
}

type Props = {
  entry: { id: string };
  /** What was asked for with it. */
  intent?: PaymentIntent;
};

/** What can follow a placed entry. */
export function SuccessButtons({ entry: { id }, intent }: Props) {
  const { t } = useTranslation("betslip_pickem");
  const { navigate } = useNavigation();
  const isSharingOn = useJurisdictionStore(productFlag("enable_share_and_reuse_lineups"));
  const isPrimerDue = usePushPrimerEligibility();
  const { maybeShowAppRateAfterEntryPlaced } = useRateApp();

  const { reuse, isReading } = useReuseLineup({ entry: { id }, intent });
  const shareEntry = () => {
    trackRUMAction("share-entry");
    KivoAnalytics.trackEvent(AnalyticsEvent.SHARE_ENTRY, { screen: "entry_submitted" });
    if (id) navigate("EntryShare", { id });
  };
  const finish = () => {
    trackRUMAction("entry-confirmation-done-pressed");
    // Not later: what the user picks next must stay.
    clearLineupOf(intent);
    if (isPrimerDue) navigate("PushPrimer");
    else navigate("PickemHome", { screen: "Lobby", params: { screen: "LobbyScreen" } });
    void maybeShowAppRateAfterEntryPlaced({ delay: 2000 });
  };
  return (
    <Box gap="s12">
      {isSharingOn ? (
        <>
          <Button size="l" label={t("reuse_lineup")} loading={isReading} onPress={reuse} />
          <Button size="l" hierarchy="primary" label={t("share_entry")} onPress={shareEntry} />
        </>
      ) : null}
      <Button
        size="l"
        hierarchy="tertiary"
        label={t("common:done")}
        onPress={finish}
        style={{ borderWidth: 1, borderColor: designSystem.colors.gray6 }}
      />
    </Box>
  );
}
