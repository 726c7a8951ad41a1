import { CommonActions, useNavigation } from "@react-navigation/native";
import { Box } from "../../../design/primitives/Box";
import { Button } from "../../../design/primitives/Button";
import { designSystem } from "../../../design/tokens/designSystem";
import { AnalyticsEvent } from "../../../foundation/analytics/events";
import KivoAnalytics from "../../../foundation/analytics/KivoAnalytics";
import { useAsyncAction } from "../../../foundation/effects/requests";
import { sleep } from "../../../foundation/effects/scheduling";
import { trackRUMAction } from "../../../foundation/logging/monitoring";
import type { PaymentIntent } from "../../../foundation/money/types";
import { Product } from "../../../foundation/product";
import { useTranslation } from "../../../foundation/texts/texts";
import { getHomeRoute } from "../../../frame/navigation/homeNavigation";
import { useBetslipNavigation } from "../../../frame/navigation/useBetslipNavigation";
import { useCoreNavigation } from "../../../frame/navigation/useCoreNavigation";
import { useLoadOnPress } from "../../../frame/pressActions";
import { usePushPrimerEligibility } from "../../../frame/pushPrimer";
import { findProduct } from "../../../session/state/activeProduct";
import { productFlag } from "../../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../../session/state/jurisdictionStore";
import { readLineup } from "../../entries/readEntry";
import { useCopyLineup } from "../../slip/useCopyLineup";
import { clearSlipIfItHolds, doesSlipHold, readIntent } from "../placing/entryOperation";
import { useRateApp } from "./useRateApp";

/** A pause before all open screens are replaced. The user can still press "Done" instead. */
const VIEW_DELAY_MS = 500;

/** False if the app has restarted in another state before it could show the outcome. The home of Picks would be empty there. */
const isPicksOffered = () =>
  !!findProduct(useJurisdictionStore.getState().jurisdictionSettings?.products, Product.Pickem);

/** Replaces all open screens with the entry on top of the home, and clears the slip if it still holds the entry's lineup. */
export function ViewEntryButton({ id, intent }: { id: string; intent?: PaymentIntent }) {
  const { t } = useTranslation("betslip_pickem");
  const { dispatch, isFocused } = useNavigation();
  const { maybeShowAppRateAfterEntryPlaced } = useRateApp();

  const { run: openEntry, isRunning: isLeaving } = useAsyncAction(async () => {
    await sleep(VIEW_DELAY_MS);
    // The user has pressed "Done", or a link has opened another screen.
    if (!isFocused()) return;
    trackRUMAction("submit-entry-view");
    clearSlipIfItHolds(intent);
    const home = getHomeRoute(isPicksOffered() ? Product.Pickem : useJurisdictionStore.getState().product);
    const routes = [home, { name: "EntryScreen", params: { id } }];
    dispatch(CommonActions.reset({ index: 1, routes }));
    void maybeShowAppRateAfterEntryPlaced({ delay: 2000 });
  });
  return (
    <Button
      shape="pill"
      label={t("view_lineup")}
      testID="submitEntryViewLineupButton"
      disabled={isLeaving}
      onPress={openEntry}
    />
  );
}

/** Returns a function that replaces this screen with the slip, or returns to an open one, so that there is never a second one. */
export function useOpenSlip() {
  const { getState } = useNavigation();
  const { navigateToPickslip, resetToFantasyPickSlip } = useBetslipNavigation();
  return () =>
    getState()?.routes.some(({ name }) => name === "FantasyPickSlip")
      ? resetToFantasyPickSlip()
      : navigateToPickslip(/* shouldReplace */ true);
}

/** Opens the slip with the entry's lineup, which is fetched again if the slip holds another one by now. */
function useReuseLineup({ entry: { id }, intent }: Props) {
  const openSlip = useOpenSlip();
  const copyLineup = useCopyLineup();
  const { press: fetchAndCopy, isLoading } = useLoadOnPress(
    () => readLineup(id),
    (lineup) => copyLineup(lineup, { entryId: id }, { openSlip, currency: intent && readIntent(intent).currency }),
  );
  const reuse = () => {
    KivoAnalytics.trackEvent(AnalyticsEvent.REUSE_LINEUP);
    trackRUMAction("re-use_lineup");
    if (intent && doesSlipHold(intent)) openSlip();
    else fetchAndCopy();
  };
  return { reuse, isLoading };
}

type Props = {
  entry: { id: string };
  /** The payment intent that has placed the entry. It tells whether the slip still holds the entry's lineup. */
  intent?: PaymentIntent;
};

export function SuccessButtons({ entry: { id }, intent }: Props) {
  const { t } = useTranslation("betslip_pickem");
  const { navigate } = useNavigation();
  const { openHome } = useCoreNavigation();
  const isSharingOn = useJurisdictionStore(productFlag("enable_share_and_reuse_lineups"));
  const isPrimerDue = usePushPrimerEligibility();
  const { maybeShowAppRateAfterEntryPlaced } = useRateApp();

  const { reuse, isLoading } = useReuseLineup({ entry: { id }, intent });
  const shareEntry = () => {
    trackRUMAction("share-entry");
    KivoAnalytics.trackEvent(AnalyticsEvent.SHARE_ENTRY, { screen: "entry_submitted" });
    // An incomplete response may lack the id.
    if (id) navigate("EntryShare", { id });
  };
  const finish = () => {
    trackRUMAction("entry-confirmation-done-pressed");
    // Before navigating, so that it can't remove picks that the user makes next.
    clearSlipIfItHolds(intent);
    if (isPrimerDue) navigate("PushPrimer");
    else if (isPicksOffered()) navigate("PickemHome", { screen: "Lobby", params: { screen: "LobbyScreen" } });
    else openHome();
    void maybeShowAppRateAfterEntryPlaced({ delay: 2000 });
  };
  return (
    <Box gap="s12">
      {isSharingOn ? (
        <>
          <Button size="l" label={t("reuse_lineup")} loading={isLoading} onPress={reuse} />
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
