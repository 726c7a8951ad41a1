/*
 * Builds the messages and sheets that tell the user what happened to the slip: a pick changed, a
 * validation is still running, a pick was rejected, or a validation calls for a follow-up.
 * `useSlipNotices` takes the alert and modal functions from hooks and passes them to
 * `createNotices`, which closes over them together with the store's actions. Most sheets go
 * through `showSheet`, while the two that ask about a combination open through `slipSheets` and
 * clear the toasts themselves. Follow-ups may also change the slip, either directly in the store
 * or through the actions that the caller passes in.
 */
import { useCallback, useMemo } from "react";
import { type Alerts, useAlerts } from "../../design/sheets/useAlerts";
import { useModals } from "../../design/sheets/useModals";
import type { ProjectionType } from "../../foundation/graphql/enumerations";
import { t } from "../../foundation/texts/texts";
import { navigate } from "../../frame/navigation/navigationRef";
import { formatPlayerName } from "../../sports/players/formatPlayerName";
import type { FollowUp } from "./followUps";
import { getPickTypeLabel } from "./gameModes";
import type { PickEligibility } from "./pickEligibility";
import { useBetslipStore } from "./pickSlipStore";
import type { BetSlipPick } from "./picks";
import { slipSheets } from "./slipPorts";

/** Returns a function that closes all sheets and opens the slip's list of players. */
function useEditLineup() {
  const { dismissAll } = useModals();
  return useCallback(
    () => dismissAll(() => navigate("FantasyPickSlip", { shouldOpenLineupModal: true })),
    [dismissAll],
  );
}

/** The press may also close a sheet, which must be gone before the notice opens. */
const BUSY_NOTICE_DELAY_MS = 300;

/**
 * The entries are functions, so the texts are looked up when a notice is shown, not when the
 * module loads. The `Exclude` makes the type checker demand a text for each new reason.
 */
const rejectionTexts: Record<
  Exclude<PickEligibility, "fits" | "rules unknown">,
  (pickType: string) => [title: string, description: string]
> = {
  "lineup full": () => [t("betslip_pickem:maxed_payout"), t("betslip_pickem:maxed_payout_description")],
  "type full": (type) => [
    t("betslip_pickem:maxed_special_picks"),
    t("betslip_pickem:maxed_special_description", { type }),
  ],
  "picked in another game": () => [
    t("betslip_pickem:duplicate_player"),
    t("betslip_pickem:duplicate_player_description"),
  ],
};

type FollowUpActions = {
  /** Removes picks as if the user had pressed their buttons: with a toast, and a validation of the others. */
  removePicks: (picks: readonly BetSlipPick[]) => void;
  /**
   * Needed after a removal directly in the store, which unlike `removePicks` above brings no
   * validation of its own.
   */
  revalidate: () => void;
};

function createNotices(
  { showInfoSheet, showToast, clearAllToasts }: Alerts,
  editLineup: () => void,
  closeAllSheets: () => void,
) {
  // Read once per `createNotices` call, not per press. The new name keeps the store's silent
  // removal apart from `FollowUpActions.removePicks`.
  const { acceptEdgeCombo, removePicks: removeWithoutToast, clearBetslip } = useBetslipStore.getState().actions;

  /** Shows a sheet without toasts: the one about the last pick would cover the text. */
  function showSheet(sheet: Parameters<Alerts["showInfoSheet"]>[0]) {
    clearAllToasts();
    showInfoSheet(sheet);
  }

  const clearLineupButton = {
    deleteButtonLabel: "Clear lineup",
    deleteButtonActionPress() {
      clearBetslip();
      closeAllSheets();
    },
  };

  return {
    /** Shows "L. James, Points added". */
    showChange: (
      player: Parameters<typeof formatPlayerName>[0],
      projectionLabel: string | undefined,
      change: "added" | "removed",
    ) =>
      showToast({ message: `${formatPlayerName(player)}, ${projectionLabel ?? ""} ${change}`, toastType: "success" }),

    showBusy() {
      // The texts are fixed at the press, but toasts are cleared only when the timer fires, so one
      // that appears during the 300 ms goes too.
      const sheet = {
        title: t("betslip_pickem:validating_lineup"),
        description: t("betslip_pickem:retry"),
        buttonLabel: t("common:dismiss"),
      };
      setTimeout(() => showSheet(sheet), BUSY_NOTICE_DELAY_MS);
    },

    // The type matters only for "type full". Callers that check a player rather than a pick have
    // no type to pass.
    explainRejectedPick(reason: Exclude<PickEligibility, "fits">, pickType: ProjectionType = "REGULAR") {
      // Returning here also narrows `reason` to the keys of `rejectionTexts`, which has no entry
      // for this one.
      if (reason === "rules unknown") {
        return showToast({ message: t("common:simple_error_message"), toastType: "warning" });
      }
      const [title, description] = rejectionTexts[reason](getPickTypeLabel(pickType));
      // Spreading `false` adds nothing, so "picked in another game" gets two buttons, while
      // "lineup full" and "type full" also get "Clear lineup".
      showSheet({
        title,
        description,
        buttonLabel: "Edit lineup",
        handlePress: editLineup,
        secondaryLabel: "Dismiss",
        ...(reason !== "picked in another game" && clearLineupButton),
      });
    },

    showFollowUp(followUp: FollowUp, actions: FollowUpActions) {
      switch (followUp.type) {
        case "accept edge combo":
          return acceptEdgeCombo([...followUp.edgeCombo]);
        case "ask about edge combo":
          clearAllToasts();
          return slipSheets.showAcceptEdgeComboPairModal({
            edgeCombo: followUp.picks,
            displayMode: "action",
            // The order matters: the validation must see the lineup without the removed picks.
            removePlayers(picks) {
              removeWithoutToast(picks);
              actions.revalidate();
            },
            acceptEdgeCombo: () => acceptEdgeCombo([...followUp.edgeCombo]),
          });
        case "ask about restricted pair": {
          const { picks: restrictedCombo, errorCode, message } = followUp;
          clearAllToasts();
          return slipSheets.showRestrictedComboModal({
            errorCode,
            restrictedCombo,
            removePlayers: actions.removePicks,
            message,
          });
        }
        case "reject restricted picks":
          // Removing first lets `showSheet` clear the toast about the removal. Without a new pick,
          // the lineup stays as it is and the sheet only explains.
          if (followUp.newPick) actions.removePicks([followUp.newPick]);
          return showSheet({
            title: t("error:betslip_pickem.restricted_combination"),
            description: followUp.message,
            buttonLabel: "Ok",
            errorStyling: true,
          });
        case "reject edge combo":
          actions.removePicks([followUp.newPick]);
          return showSheet({
            title: t("error:betslip_pickem.edge_combos_maxed_out_title"),
            description: followUp.message,
            buttonLabel: t("betslip_pickem:edit_lineup"),
            handlePress: editLineup,
            secondaryLabel: t("common:dismiss"),
          });
      }
    },
  };
}

export type SlipNotices = ReturnType<typeof createNotices>;

/** The functions are stable between renders. */
export function useSlipNotices() {
  const alerts = useAlerts();
  const editLineup = useEditLineup();
  const { dismissAll } = useModals();
  // If any of these three changes identity, all notices are rebuilt, and so is whatever memoises
  // on them, such as the functions of `usePickSelection`.
  return useMemo(() => createNotices(alerts, editLineup, dismissAll), [alerts, editLineup, dismissAll]);
}
