import { useMemo } from "react";
import { type Alerts, useAlerts } from "../../design/sheets/useAlerts";
import { useModals } from "../../design/sheets/useModals";
import type { ProjectionType } from "../../foundation/graphql/enumerations";
import { t } from "../../foundation/texts/texts";
import { formatPlayerName } from "../../sports/players/formatPlayerName";
import type { FollowUp } from "./followUps";
import { getPickTypeLabel } from "./gameModes";
import type { Verdict } from "./judgePick";
import { useBetslipStore } from "./pickSlipStore";
import type { BetSlipPick } from "./picks";
import { slipSheets } from "./slipNeighbours";
import { useEditLineup } from "./useEditLineup";

const BUSY_NOTICE_DELAY = 300;

const refusals: Record<Exclude<Verdict, "fits" | "rules unknown">, (pickType: string) => [string, string]> = {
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

/** What the answers to a question may do. */
type Ways = {
  removePicks: (picks: readonly BetSlipPick[]) => void;
  /** Has the service judge the slip as it stands. */
  judge: () => void;
};

function createNotices(
  { showInfoSheet, showToast, clearAllToasts }: Alerts,
  editLineup: () => void,
  closeAllSheets: () => void,
) {
  const { acceptEdgeCombo, removePicks, clearBetslip } = useBetslipStore.getState().actions;

  /** The toast about the last pick would lie over the text. */
  function explain(sheet: Parameters<Alerts["showInfoSheet"]>[0]) {
    clearAllToasts();
    showInfoSheet(sheet);
  }

  const clearing = {
    deleteButtonLabel: "Clear lineup",
    deleteButtonActionPress() {
      clearBetslip();
      closeAllSheets();
    },
  };

  return {
    tellChange: (player: Parameters<typeof formatPlayerName>[0], label: string | undefined, change: string) =>
      showToast({ message: `${formatPlayerName(player)}, ${label ?? ""} ${change}`, toastType: "success" }),

    tellBusy() {
      const busy = {
        title: t("betslip_pickem:validating_lineup"),
        description: t("betslip_pickem:retry"),
        buttonLabel: t("common:dismiss"),
      };
      setTimeout(() => explain(busy), BUSY_NOTICE_DELAY);
    },

    /** Says why a pick doesn't go in, and leads to the lineup. */
    tellRefusal(verdict: Exclude<Verdict, "fits">, pickType: ProjectionType = "REGULAR") {
      if (verdict === "rules unknown") {
        return showToast({ message: t("common:simple_error_message"), toastType: "warning" });
      }
      const [title, description] = refusals[verdict](getPickTypeLabel(pickType));
      explain({
        title,
        description,
        buttonLabel: "Edit lineup",
        handlePress: editLineup,
        secondaryLabel: "Dismiss",
        ...(verdict !== "picked in another game" && clearing),
      });
    },

    /** Tells or asks what follows from the service's judgement. */
    follow(followUp: FollowUp, ways: Ways) {
      switch (followUp.type) {
        case "accept edge combo":
          return acceptEdgeCombo([...followUp.edgeCombo]);
        case "ask about edge combo":
          clearAllToasts();
          return slipSheets.showAcceptEdgeComboPairModal({
            edgeCombo: followUp.picks,
            displayMode: "action",
            removePlayers(picks) {
              removePicks(picks);
              ways.judge();
            },
            acceptEdgeCombo: () => acceptEdgeCombo([...followUp.edgeCombo]),
          });
        case "ask about restricted pair": {
          const { picks: restrictedCombo, errorCode, message } = followUp;
          clearAllToasts();
          return slipSheets.showRestrictedComboModal({
            errorCode,
            restrictedCombo,
            removePlayers: ways.removePicks,
            message,
          });
        }
        case "refuse restricted picks":
          if (followUp.newPick) ways.removePicks([followUp.newPick]);
          return explain({
            title: t("error:betslip_pickem.restricted_combination"),
            description: followUp.message,
            buttonLabel: "Ok",
            errorStyling: true,
          });
        case "refuse edge combo":
          ways.removePicks([followUp.newPick]);
          return explain({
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

/** All that the slip's operations tell the user and ask him. They stay the same between redraws. */
export function useSlipNotices() {
  const alerts = useAlerts();
  const editLineup = useEditLineup();
  const { dismissAll } = useModals();
  return useMemo(() => createNotices(alerts, editLineup, dismissAll), [alerts, editLineup, dismissAll]);
}
