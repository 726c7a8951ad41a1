import { useMemo } from "react";
import { type Alerts, useAlerts } from "../../design/sheets/useAlerts";
import { useModals } from "../../design/sheets/useModals";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import type { ProjectionType } from "../../foundation/graphql/enumerations";
import { t } from "../../foundation/texts/texts";
import { hasEntryRules, useGlobalState } from "../../frame/globalState";
import { refreshEntryRules } from "../../frame/refreshEntryRules";
import type { PlayerCardData } from "../events/playerCards";
import { isPlayerSelected, useBetslipStore } from "./betslipStore";
import { getPickTypeLabel } from "./gameModes";
import type { BetSlipPick } from "./picks";
import { lobby } from "./slipNeighbours";
import { isLineupJudged } from "./terms";
import { useBetslipActions } from "./useBetslipActions";
import { useEditLineup } from "./useEditLineup";
import { getEntryRules } from "./useEntryRules";

/** From the type that raises an entry's multiplier most to the one that lowers it most. */
const ranking: ProjectionType[] = [
  "SUPER_BOOSTED",
  "BOOSTED",
  "MINI_BOOSTED",
  "REGULAR",
  "SPECIAL",
  "FREE_PICK",
  "EDGE_1",
  "EDGE_2",
  "ANCHOR",
];

const isLower = (type: ProjectionType, other: ProjectionType) => ranking.indexOf(type) > ranking.indexOf(other);

function getRules() {
  const { betslip, validationData } = useBetslipStore.getState();
  return getEntryRules(betslip.length, useGlobalState.getState().allEntryRules, validationData);
}

/** Whether the lineup has room for the pick, in place of the one that the player already has there. */
function fits({ projection: { type } }: BetSlipPick, existing: BetSlipPick | undefined) {
  if (existing?.projection.type === type) return true;
  const slip = useBetslipStore.getState();
  const { canAddPickOfType, maxAllowedPicksForType, canMakeAdditionalPick } = getRules();
  const isBelowMost =
    slip.betslip.filter(({ projection }) => projection.type === type).length < maxAllowedPicksForType(type);
  if (existing && isLower(type, existing.projection.type) && isBelowMost) return true;
  // What the service left room for was another lineup.
  return isLineupJudged(slip) ? canAddPickOfType(type) : isBelowMost && (!!existing || canMakeAdditionalPick);
}

const isPickedElsewhere = (playerId: string) =>
  useBetslipStore.getState().betslip.some(({ player }) => player.id === playerId);

type Actions = Pick<ReturnType<typeof useBetslipActions>, "addSelection" | "removeSelection" | "removeAllPicks">;
type Ways = { editLineup: () => void; closeAllSheets: () => void };

function createSelection(
  { showInfoSheet, showToast, clearAllToasts }: Alerts,
  actions: Actions,
  { editLineup, closeAllSheets }: Ways,
) {
  /** Says why a pick doesn't go in, and leads to the lineup. */
  function refuse(title: string, description: string, mayClear = true) {
    clearAllToasts(); // the one about the last pick would lie over the text
    showInfoSheet({
      title,
      description,
      buttonLabel: "Edit lineup",
      handlePress: editLineup,
      secondaryLabel: "Dismiss",
      ...(mayClear && {
        deleteButtonLabel: "Clear lineup",
        deleteButtonActionPress() {
          actions.removeAllPicks();
          closeAllSheets();
        },
      }),
    });
  }
  const refuseFull = () => refuse(t("betslip_pickem:maxed_payout"), t("betslip_pickem:maxed_payout_description"));
  const refuseDuplicate = () =>
    refuse(t("betslip_pickem:duplicate_player"), t("betslip_pickem:duplicate_player_description"), false);

  /** Without rules nobody can tell what fits. They are asked for again, so that the next press may find them. */
  function lacksRules() {
    if (hasEntryRules(useGlobalState.getState())) return false;
    refreshEntryRules();
    showToast({ message: t("common:simple_error_message"), toastType: "warning" });
    return true;
  }

  return {
    /** Gives whether the slip took the pick. */
    makeSelection(pick: BetSlipPick, location?: string) {
      const { eventId, player, projection, outcome } = pick;
      if (lacksRules()) return false;
      const existing = isPlayerSelected({ eventId, playerId: player.id });
      if (!fits(pick, existing)) {
        const type = getPickTypeLabel(projection.type);
        if (projection.type === "REGULAR") refuseFull();
        else refuse(t("betslip_pickem:maxed_special_picks"), t("betslip_pickem:maxed_special_description", { type }));
        return false;
      }
      if (!existing && isPickedElsewhere(player.id)) {
        refuseDuplicate();
        return false;
      }
      if (!actions.addSelection(pick)) return false;
      if (location) {
        const { name, value } = projection;
        const what = { location, projection: name, projectionValue: value, outcome, pickId: player.id };
        KivoAnalytics.trackEvent(AnalyticsEvent.NEW_PICK, what);
      }
      return true;
    },

    removeSelection(picks: Parameters<Actions["removeSelection"]>[0]) {
      if (!actions.removeSelection(picks)) return;
      for (const { player } of picks) KivoAnalytics.trackEvent(AnalyticsEvent.REMOVE_PICK, { pickId: player.id });
    },

    openPlayerPickModal(card: PlayerCardData) {
      const isSelected = !!isPlayerSelected({ eventId: card.event.id, playerId: card.player.id });
      if (isSelected) return lobby.showPlayerCard(card);
      if (lacksRules()) return;
      if (!getRules().canMakeAdditionalPick) return refuseFull();
      if (isPickedElsewhere(card.player.id)) return refuseDuplicate();
      lobby.showPlayerCard(card);
    },
  };
}

/** The gate between a More or Less button and the slip. The operations stay the same, so rows may hold them. */
export function usePickSelection() {
  const alerts = useAlerts();
  const actions = useBetslipActions();
  const editLineup = useEditLineup();
  const { dismissAll: closeAllSheets } = useModals();
  return useMemo(
    () => createSelection(alerts, actions, { editLineup, closeAllSheets }),
    [alerts, actions, editLineup, closeAllSheets],
  );
}
