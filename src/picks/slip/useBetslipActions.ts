import { useMemo } from "react";
import { triggerHapticFeedback } from "../../design/primitives/presses";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import type { GameMode } from "../../foundation/graphql/enumerations";
import { logger } from "../../foundation/logging/logger";
import { useKeepSubscribed } from "../../foundation/ports";
import { userLimits } from "../../session/account/userLimits";
import { AcceptEdgeCombos, getCachedUserSettings, userSettings } from "../../session/account/userSettings";
import { getAllEntryRules } from "../entryRules/entryRules";
import { getOfferedLeagues } from "../leagues/offeredLeagues";
import { validateEntryAmount } from "./entryAmounts";
import { findFollowUp } from "./followUps";
import { getGameModeError } from "./gameModes";
import { isPlayerSelected, MAX_BLOCKING_TIME, useBetslipStore } from "./pickSlipStore";
import type { BetSlipPick, PickId } from "./picks";
import { syncPicks, wasSyncInterrupted } from "./syncPicks";
import { type SlipNotices, useSlipNotices } from "./useSlipNotices";
import { getPicksWithStake, type PicksWithStake, type RunMode, validateLineup } from "./validatePicks";
import { getValidationState } from "./validationState";
import { getInvalidPicksError } from "./validations";

type Removable = PickId & { player: Pick<BetSlipPick["player"], "firstName" | "lastName"> };

type ValidateOptions = {
  /** The pick that was just added. It is removed if it conflicts with the lineup. */
  newPick?: BetSlipPick;
  removePicks?: (picks: readonly Removable[]) => void;
  runMode?: RunMode;
  /** Whether to refresh the events only after an error about outdated picks, or after every validation. */
  syncMode?: "syncOnError" | "syncAlways";
};

/** The time of the user's latest change to the lineup, by `performance.now()`. */
let changedAt = Number.NEGATIVE_INFINITY;

function createActions({ showChange, showBusy, showFollowUp }: SlipNotices) {
  const store = useBetslipStore.getState;

  /** Blocks changes while the service validates the latest one, but not for longer than `MAX_BLOCKING_TIME`. */
  function explainIfBusy() {
    if (getValidationState(store()) !== "pending" || performance.now() - changedAt >= MAX_BLOCKING_TIME) return false;
    showBusy();
    return true;
  }

  const revalidate = () => void validatePicks(getPicksWithStake());

  /** Requests the validation of picks with an amount, and asks the user about the result. */
  async function validatePicks(played: PicksWithStake, options: ValidateOptions = {}) {
    const { newPick, removePicks = removeSelection, runMode = "cancelPrevious", syncMode = "syncOnError" } = options;
    const leagues = getOfferedLeagues();
    const isOffered = ({ player }: BetSlipPick) => !leagues || leagues.includes(player.league);
    if (wasSyncInterrupted() || !played.picks.every(isOffered)) void syncPicks({ expectError: false });
    if (!played.picks.length) return;

    const result = await validateLineup(played, runMode);
    if (!result) return;
    const isAccepted = result !== "no response" && result.status === "SUCCESS";
    if (syncMode === "syncAlways" && (isAccepted || result === "no response")) void syncPicks({ expectError: false });
    if (result === "no response") return;

    logger.info("[Betslip]", "Picks validated:", result.status, result);
    const outdated = isAccepted ? undefined : getInvalidPicksError(result);
    if (outdated) {
      const { code, key } = outdated;
      KivoAnalytics.trackEvent(AnalyticsEvent.PRE_SUBMIT_ERRORS, { errorCode: code, errorKey: key });
      void syncPicks({ expectError: false });
    }
    const acceptsEdgeCombos = getCachedUserSettings().accept_edge_combos === AcceptEdgeCombos.ENABLED;
    const followUp = findFollowUp(result, { ...store(), acceptsEdgeCombos, newPick });
    if (followUp) showFollowUp(followUp, { removePicks, revalidate });
  }

  function addSelection(pick: BetSlipPick) {
    if (explainIfBusy()) return false;
    showChange(pick.player, pick.projection.label, "added");
    triggerHapticFeedback();
    changedAt = performance.now();
    store().actions.selectPick(pick);
    void validatePicks(getPicksWithStake(), { newPick: pick });
    return true;
  }

  /** Returns whether the picks were removed. With `shouldValidate` false the caller validates the rest, and nothing blocks. */
  function removeSelection(picks: readonly Removable[], shouldValidate = true) {
    if (shouldValidate && explainIfBusy()) return false;
    if (picks.length === 1) {
      const [{ eventId, player }] = picks;
      showChange(player, isPlayerSelected({ eventId, playerId: player.id })?.projection.label, "removed");
    }
    changedAt = performance.now();
    store().actions.removePicks(picks);
    triggerHapticFeedback();
    if (shouldValidate) revalidate();
    return true;
  }

  return {
    addSelection,
    removeSelection,
    syncPicks,
    validatePicks,
    removeAllPicks: store().actions.clearBetslip,
    validateEntryAmount,
    /** Whether the current lineup can be placed in this game mode. */
    isGameModeValid(gameMode: GameMode) {
      const { betslip, validationData } = store();
      const { betValidation } = validationData[gameMode];
      const { error, disabled } = getGameModeError(betslip, getAllEntryRules(), betValidation);
      return !disabled && !error;
    },
  };
}

/** The changes of the slip that notify or ask the user. The functions are stable, so memoised rows can take them as props. */
export function useBetslipActions() {
  // The operations read the settings and limits from the cache. These subscriptions keep them loaded.
  useKeepSubscribed(userSettings);
  useKeepSubscribed(userLimits);
  const notices = useSlipNotices();
  return useMemo(() => createActions(notices), [notices]);
}
