import { useEffect, useEffectEvent, useRef, useSyncExternalStore } from "react";
import { Text } from "../../design/primitives/Text";
import { useAlerts } from "../../design/sheets/useAlerts";
import { runStoreUpdate } from "../../foundation/effects/storeUpdates";
import { useTranslation } from "../../foundation/texts/texts";
import { navigationRef } from "../../frame/navigation/navigationRef";
import { useSbkBetSlipStore } from "../betslip/betSlipStore";
import { adjustedPayout } from "../betslip/calculations";
import { useIsBetSlipSubmitting } from "../betslip/hooks";
import type { ClosedSelection } from "../betslip/slip";
import { BetInfoSheet } from "./BetInfoSheet";
import { SelectionTitle } from "./SelectionTitle";

/** So many milliseconds the toast can be pressed. */
const SHOWN = 5000;
/** Above the tabs and the bar that leads to the slip. */
const TOAST_HEIGHT = 168;

const { removeClosedSelections, clearClosedSelections } = useSbkBetSlipStore.getState().actions;

/** The service may tell of one several times. */
const onlyOnce = (closed: readonly ClosedSelection[]) => [
  ...new Map(closed.map((selection) => [selection.option.id, selection])).values(),
];

function ClosedSelectionsInfoSheet() {
  const { t } = useTranslation("betslip_sbk");
  const closed = useSbkBetSlipStore(({ closedSelections }) => closedSelections);
  return (
    <BetInfoSheet
      footerHeight={150}
      header={
        <Text variant="bodyMedium" color="gray2" textAlign="center" paddingBottom="s16">
          {t("closed_bets_info_sheet_description")}
        </Text>
      }
      bets={onlyOnce(closed).map(({ option, market, event, bet }) => ({
        id: option.id,
        name: <SelectionTitle event={event} market={market} />,
        odds: option.odds,
        stake: bet?.stake,
        payout: bet && adjustedPayout(option.odds, bet),
        isKivoBucks: bet?.isKivoBucks,
      }))}
    />
  );
}

/** The slip itself shows, or the home's first tab, where a bar leads to it from every page. */
function isSlipInSight() {
  const { routes = [], index = 0 } = navigationRef.getRootState() ?? {};
  const shown = routes[index];
  return shown?.name === "BetSlipModal" || (shown?.name === "SBKHome" && !shown.state?.index);
}

const useIsSlipInSight = () =>
  useSyncExternalStore(
    (listener) => navigationRef.addListener("state", listener),
    () => navigationRef.isReady() && isSlipInSight(),
  );

/** Takes selections off the slip that can't be bet on any more, and says so. It draws nothing, on whatever screen. */
export function ClosedSelections() {
  const { t } = useTranslation("betslip_sbk");
  const { showToast, clearAllToasts, showInfoSheet } = useAlerts();
  const length = useSbkBetSlipStore(({ closedSelections }) => closedSelections.length);
  const isInSight = useIsSlipInSight();
  const isSubmitting = useIsBetSlipSubmitting();
  const isDue = isInSight && !isSubmitting;
  const isExplained = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const explain = () => {
    isExplained.current = true;
    clearAllToasts();
    showInfoSheet({
      title: t("closed_bets_info_sheet_title"),
      description: <ClosedSelectionsInfoSheet />,
      buttonLabel: t("bets:got_it"),
      onDismiss() {
        isExplained.current = false;
        clearClosedSelections();
      },
    });
  };
  const tell = useEffectEvent(() => {
    runStoreUpdate(removeClosedSelections);
    const count = onlyOnce(useSbkBetSlipStore.getState().closedSelections).length;
    if (!isExplained.current) {
      const message = t("closed_bets_toast_message", { count });
      showToast({ message, toastType: "warning", positionY: TOAST_HEIGHT, onPress: explain }, SHOWN);
    }
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      if (!isExplained.current) clearClosedSelections();
    }, SHOWN);
  });
  useEffect(() => {
    if (isDue && length > 0) tell();
  }, [isDue, length]);
  return null;
}
