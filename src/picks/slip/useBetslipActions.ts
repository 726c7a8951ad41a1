import { useMemo } from "react";
import { triggerHapticFeedback } from "../../design/primitives/triggerHapticFeedback";
import { type Alerts, useAlerts } from "../../design/sheets/useAlerts";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import type { GameMode } from "../../foundation/graphql/enumerations";
import { logger } from "../../foundation/logging/logger";
import { t } from "../../foundation/texts/texts";
import { useGlobalState } from "../../frame/globalState";
import { useUserLimits } from "../../session/account/userLimits";
import { AcceptEdgeCombos, getKnownUserSettings, useAuthUserSettings } from "../../session/account/userSettings";
import { formatPlayerName } from "../../sports/players/formatPlayerName";
import { getOfferedLeagues } from "../leagues/offeredLeagues";
import { isPlayerSelected, PATIENCE, useBetslipStore } from "./betslipStore";
import { getFirstNotAcceptedEdgeCombo } from "./edgeCombos";
import { validateEntryAmount } from "./entryAmounts";
import { getGameModeError } from "./gameModes";
import { type BetSlipPick, type EntryValidationResult, isSamePick, type PickId } from "./picks";
import { slipSheets } from "./slipNeighbours";
import { isSyncCutOff, syncPicks } from "./syncPicks";
import { useEditLineup } from "./useEditLineup";
import { getSlipQuestion, type Question, validateLineup } from "./validatePicks";
import {
  containsRestrictionErrors,
  getExceedsMaxEdgeCombosErrorMsg,
  getInvalidPicksError,
  getRestrictedCombinationErrorMsg,
} from "./validations";

type Removable = PickId & { player: Pick<BetSlipPick["player"], "firstName" | "lastName"> };
type RemovePicks = (picks: readonly Removable[]) => void;

type ValidateOptions = {
  /** Goes again if the lineup doesn't take it. */
  newPick?: BetSlipPick;
  removePicks?: RemovePicks;
  runMode?: "cancelPrevious" | "ignoreIfRunning";
  /** When to read the events anew: only if the service finds a pick that is out of date, or in any case. */
  syncMode?: "syncOnError" | "syncAlways";
};

const BUSY_NOTICE_DELAY = 300;

/** When the user changed the lineup last, by `performance.now()`. */
let changedAt = Number.NEGATIVE_INFINITY;

function createActions({ showInfoSheet, showToast, clearAllToasts }: Alerts, editLineup: () => void) {
  const store = useBetslipStore.getState;

  /** The toast about a pick would lie over what is said of it. */
  function explain(sheet: Parameters<Alerts["showInfoSheet"]>[0]) {
    clearAllToasts();
    showInfoSheet(sheet);
  }

  /** The lineup can't change while the service judges the last change of it, but that may take long. */
  function isBusy() {
    if (!store().validating || performance.now() - changedAt >= PATIENCE) return false;
    setTimeout(
      () =>
        explain({
          title: t("betslip_pickem:validating_lineup"),
          description: t("betslip_pickem:retry"),
          buttonLabel: t("common:dismiss"),
        }),
      BUSY_NOTICE_DELAY,
    );
    return true;
  }

  const tell = ({ player }: Removable, label: string | undefined, change: string) =>
    showToast({ message: `${formatPlayerName(player)}, ${label ?? ""} ${change}`, toastType: "success" });

  const findPicks = (ids: readonly string[]) => store().betslip.filter(({ player }) => ids.includes(player.id));

  function askAboutEdgeCombo({ edgeCombos }: EntryValidationResult) {
    const { acceptedEdgeCombos, actions } = store();
    const combo = getFirstNotAcceptedEdgeCombo(edgeCombos ?? [], acceptedEdgeCombos);
    if (!combo) return;
    const acceptEdgeCombo = () => actions.acceptEdgeCombo([...combo]);
    if (getKnownUserSettings().accept_edge_combos === AcceptEdgeCombos.ENABLED) return acceptEdgeCombo();
    const [first, second] = findPicks(combo);
    if (!first || !second) return;
    clearAllToasts();
    slipSheets.showAcceptEdgeComboPairModal({
      edgeCombo: [first, second],
      displayMode: "action",
      removePlayers(picks) {
        actions.removePicks(picks);
        void validatePicks(getSlipQuestion());
      },
      acceptEdgeCombo,
    });
  }

  function tellRestrictions({ errors }: EntryValidationResult, newPick: BetSlipPick | undefined, remove: RemovePicks) {
    const restrictions = (errors ?? []).filter(({ type }) => type === "RESTRICTION");
    const [{ restrictedPlayerIdPairs, code, message }] = restrictions;
    const [pair = [], ...otherPairs] = restrictedPlayerIdPairs ?? [];
    if (pair.length < 2 || otherPairs.length) {
      if (newPick) remove([newPick]);
      explain({
        title: t("error:betslip_pickem.restricted_combination"),
        description: getRestrictedCombinationErrorMsg(restrictions),
        buttonLabel: "Ok",
        errorStyling: true,
      });
      logger.warn(
        "[Betslip-Restrictions]",
        "Restricted combination error with multiple restrictions!? Falling back to old stilling.",
        restrictions,
      );
      return;
    }
    const others = findPicks(pair).filter(({ player }) => player.id !== newPick?.player.id);
    const [second, first] = [...(newPick ? [newPick] : []), ...others.reverse()];
    if (!first || !second) {
      logger.warn("[Betslip-Restrictions]", "Restricted combination error, but players not found in betslip.", errors);
      return;
    }
    clearAllToasts();
    slipSheets.showRestrictedComboModal({
      errorCode: code,
      restrictedCombo: [first, second],
      removePlayers: remove,
      message: message ?? "",
    });
  }

  function tellTooManyEdgeCombos(description: string, newPick: BetSlipPick, remove: RemovePicks) {
    remove([newPick]);
    explain({
      title: t("error:betslip_pickem.edge_combos_maxed_out_title"),
      description,
      buttonLabel: t("betslip_pickem:edit_lineup"),
      handlePress: editLineup,
      secondaryLabel: t("common:dismiss"),
    });
  }

  /** Has the service judge picks with an amount, and asks the user what follows from it. Tells where no answer came. */
  async function validatePicks(question: Question, options: ValidateOptions = {}) {
    const { removePicks = removeSelection, runMode = "cancelPrevious", syncMode = "syncOnError" } = options;
    const leagues = getOfferedLeagues();
    const isOffered = ({ player }: BetSlipPick) => !leagues || leagues.includes(player.league);
    if (isSyncCutOff() || !question.picks.every(isOffered)) void syncPicks({ expectError: false });
    if (!question.picks.length) return;

    const result = await validateLineup(question, runMode);
    if (!result) return;
    if (result !== "no answer") logger.info("[Betslip]", "Picks validated:", result.status, result);
    if (result === "no answer" || result.status === "SUCCESS") {
      if (result !== "no answer") askAboutEdgeCombo(result);
      if (syncMode === "syncAlways") void syncPicks({ expectError: false });
      return result === "no answer" ? result : undefined;
    }
    // The whole lineup may have been replaced meanwhile.
    const newPick = store().betslip.find((pick) => options.newPick && isSamePick(pick, options.newPick));

    const outdated = getInvalidPicksError(result);
    if (outdated) {
      const { code, key } = outdated;
      KivoAnalytics.trackEvent(AnalyticsEvent.PRE_SUBMIT_ERRORS, { errorCode: code, errorKey: key });
      void syncPicks({ expectError: false });
    }
    const tooManyEdgeCombos = getExceedsMaxEdgeCombosErrorMsg(result);
    if (containsRestrictionErrors(result)) tellRestrictions(result, newPick, removePicks);
    else if (tooManyEdgeCombos) newPick && tellTooManyEdgeCombos(tooManyEdgeCombos, newPick, removePicks);
    else if (!outdated) askAboutEdgeCombo(result);
  }

  /** Gives whether the slip took the pick. */
  function addSelection(pick: BetSlipPick) {
    if (isBusy()) return false;
    tell(pick, pick.projection.label, "added");
    triggerHapticFeedback();
    changedAt = performance.now();
    store().actions.selectPick(pick);
    void validatePicks(getSlipQuestion(), { newPick: pick });
    return true;
  }

  /** Gives whether the picks have left the slip. Without `revalidate` its caller has the rest judged, and nothing waits. */
  function removeSelection(picks: readonly Removable[], revalidate = true) {
    if (revalidate && isBusy()) return false;
    if (picks.length === 1) {
      const [{ eventId, player }] = picks;
      tell(picks[0], isPlayerSelected({ eventId, playerId: player.id })?.projection.label, "removed");
    }
    changedAt = performance.now();
    store().actions.removePicks(picks);
    triggerHapticFeedback();
    if (revalidate) void validatePicks(getSlipQuestion());
    return true;
  }

  return {
    addSelection,
    removeSelection,
    syncPicks,
    validatePicks,
    removeAllPicks: store().actions.clearBetslip,
    validateEntryAmount,
    /** Whether an entry of that mode can be placed with the lineup as it is. */
    isGameModeValid(gameMode: GameMode) {
      const { betslip, validationData } = store();
      const { betValidation } = validationData[gameMode];
      const { error, disabled } = getGameModeError(betslip, useGlobalState.getState().allEntryRules, betValidation);
      return !disabled && !error;
    },
  };
}

/** Every change of the slip that the user is told of or asked about. The operations stay the same, so rows may hold them. */
export function useBetslipActions() {
  // What the operations decide by is read here.
  useAuthUserSettings();
  useUserLimits();
  const alerts = useAlerts();
  const editLineup = useEditLineup();
  return useMemo(() => createActions(alerts, editLineup), [alerts, editLineup]);
}
