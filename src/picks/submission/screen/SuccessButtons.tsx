import { useNavigation } from "@react-navigation/native";
import { Box } from "../../../design/primitives/Box";
import { Button } from "../../../design/primitives/Button";
import { designSystem } from "../../../design/tokens/designSystem";
import { AnalyticsEvent } from "../../../foundation/analytics/events";
import KivoAnalytics from "../../../foundation/analytics/KivoAnalytics";
import { trackRUMAction } from "../../../foundation/logging/monitoring";
import { useTranslation } from "../../../foundation/texts/texts";
import { usePushPrimerEligibility } from "../../../frame/pushPrimer";
import { productFlag } from "../../../session/state/flagsAndTexts";
import { useJurisdictionStore } from "../../../session/state/jurisdictionStore";
import { useBetslipStore } from "../../slip/pickSlipStore";
import { useRateApp } from "./useRateApp";

/** What can follow a placed entry. */
export function SuccessButtons({ entry: { id } }: { entry: { id: string } }) {
  const { t } = useTranslation("betslip_pickem");
  const { navigate, goBack } = useNavigation();
  const isSharingOn = useJurisdictionStore(productFlag("enable_share_and_reuse_lineups"));
  const isPrimerDue = usePushPrimerEligibility();
  const { maybeShowAppRateAfterEntryPlaced } = useRateApp();

  const reuseLineup = () => {
    KivoAnalytics.trackEvent(AnalyticsEvent.REUSE_LINEUP);
    trackRUMAction("re-use_lineup");
    goBack();
  };
  const shareEntry = () => {
    trackRUMAction("share-entry");
    KivoAnalytics.trackEvent(AnalyticsEvent.SHARE_ENTRY, { screen: "entry_submitted" });
    if (id) navigate("EntryShare", { id });
  };
  const finish = () => {
    trackRUMAction("entry-confirmation-done-pressed");
    // Not later: what the user picks next must stay.
    useBetslipStore.getState().actions.clearBetslip();
    if (isPrimerDue) navigate("PushPrimer");
    else navigate("PickemHome", { screen: "Lobby", params: { screen: "LobbyScreen" } });
    void maybeShowAppRateAfterEntryPlaced({ delay: 2000 });
  };
  return (
    <Box gap="s12">
      {isSharingOn ? (
        <>
          <Button size="l" label={t("reuse_lineup")} onPress={reuseLineup} />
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
