import { CommonActions } from "@react-navigation/native";
import { useAlerts } from "../../../design/sheets/useAlerts";
import { runStoreUpdate } from "../../../foundation/effects/storeUpdates";
import { useTranslation } from "../../../foundation/texts/texts";
import { isSignInOpen } from "../../../frame/navigation/isSignInOpen";
import { navigate, navigationRef } from "../../../frame/navigation/navigationRef";
import { checkPushPrimerEligibility } from "../../../frame/pushPrimer";
import { useSbkBetSlipStore } from "../../betslip/betSlipStore";
import { getSubmittedNotAddedSelections } from "../../betslip/submitted";
import { BetPlacedSheet } from "./BetPlacedSheet";
import { NotAddedSelectionsTable } from "./NotAddedSelectionsTable";

/** By then the sheet covers the screens under it. */
const HOME_AFTER = 300;

/** Leaves only the home under the sheet, as it was. */
function returnHome() {
  const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  if (!state) return;
  navigationRef.dispatch(CommonActions.reset({ ...state, index: 0, routes: state.routes.slice(0, 1) }));
}

export function useBetSuccessSheet() {
  const { t } = useTranslation("betslip_sbk");
  const { showInfoSheet, dismissInfoSheet } = useAlerts();

  /** Empties the slip, or keeps its selections without their stakes, and tells which of them couldn't be kept. */
  function leavePlacedBets() {
    const { selections, submittedState, keepSelectionsInBetSlip, actions } = useSbkBetSlipStore.getState();
    const notAdded = getSubmittedNotAddedSelections(selections, submittedState);
    runStoreUpdate(actions.clearBetSlipKeepSelections);
    if (!keepSelectionsInBetSlip || !notAdded.length) return;
    showInfoSheet({
      title: t("selections_not_added"),
      description: <NotAddedSelectionsTable notAddedSelections={notAdded} />,
      buttonLabel: t("bets:got_it"),
    });
  }

  return {
    showBetSuccessSheet() {
      if (isSignInOpen()) return leavePlacedBets();
      let hasClosed = false;
      let follow = () => {};
      setTimeout(returnHome, HOME_AFTER);
      showInfoSheet({
        description: (
          <BetPlacedSheet
            share={(betId) => {
              follow = () => navigate("BetShareScreen", { betId });
              dismissInfoSheet();
            }}
          />
        ),
        buttonLabel: t("common:done"),
        async handlePress() {
          if (await checkPushPrimerEligibility()) follow = () => navigate("PushPrimer");
        },
        onDismiss() {
          if (hasClosed) return;
          hasClosed = true;
          leavePlacedBets();
          follow();
        },
      });
    },
  };
}
