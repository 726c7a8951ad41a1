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
import { getOfferedLeagueCodes } from "../leagues/offeredLeagues";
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
import { whenSlipInFront } from "./whenSlipInFront";

type NamedPick = PickId & { player: Pick<BetSlipPick["player"], "firstName" | "lastName"> };

type ValidateOptions = {
  /** The pick that was just added. It may be removed if it conflicts with the lineup. */
  newPick?: BetSlipPick;
  removePicks?: (picks: readonly NamedPick[]) => void;
  runMode?: RunMode;
  /** Also refreshes the lines if the service accepts the picks or doesn't respond. Outdated picks always cause a refresh. */
  shouldRefreshLines?: boolean;
};

/** When a pick was last added or removed, by `performance.now()`. */
let changedAt = Number.NEGATIVE_INFINITY;

/** If no line has changed, the user sees nothing. */
const refreshLines = () => void syncPicks({ expectError: false });

function createActions({ showChange, showBusy, showFollowUp }: SlipNotices) {
  const store = useBetslipStore.getState;

  /**
   * Returns whether the lineup can't change now, and tells the user so. Each change blocks the next one until the service has
   * validated it, but not for longer than `MAX_BLOCKING_TIME`.
   */
  function explainIfBusy() {
    const isValidating = getValidationState(store()) === "pending";
    if (!isValidating || performance.now() - changedAt >= MAX_BLOCKING_TIME) return false;
    showBusy();
    return true;
  }

  const revalidate = () => void validatePicks(getPicksWithStake());

  /** Requests the validation of picks with an amount, and asks the user about the result. */
  async function validatePicks(picksWithStake: PicksWithStake, options: ValidateOptions = {}) {
    const { newPick, removePicks = removeSelection, runMode = "alwaysSend", shouldRefreshLines = false } = options;
    const leagues = getOfferedLeagueCodes();
    const isOffered = ({ player }: BetSlipPick) => !leagues || leagues.includes(player.league);
    const mayBeOutdated = wasSyncInterrupted() || !picksWithStake.picks.every(isOffered);
    if (mayBeOutdated) refreshLines();
    if (!picksWithStake.picks.length) return;

    const result = await validateLineup(picksWithStake, runMode);
    // The attempt that has replaced this one asks the user.
    if (result === "superseded") return;
    const isAccepted = result !== "failed" && result.status === "SUCCESS";
    if (shouldRefreshLines && (isAccepted || result === "failed")) refreshLines();
    if (result === "failed") return;

    logger.info("[Betslip]", "Picks validated:", result.status, result);
    const outdatedPickError = isAccepted ? undefined : getInvalidPicksError(result);
    if (outdatedPickError) {
      const { code, key } = outdatedPickError;
      KivoAnalytics.trackEvent(AnalyticsEvent.PRE_SUBMIT_ERRORS, { errorCode: code, errorKey: key });
      refreshLines();
    }
    const acceptsEdgeCombos = getCachedUserSettings().accept_edge_combos === AcceptEdgeCombos.ENABLED;
    const followUp = findFollowUp(result, { ...store(), acceptsEdgeCombos, newPick });
    if (!followUp) return;
    whenSlipInFront({
      ask: () => showFollowUp(followUp, { removePicks, revalidate }),
      onLaterReturn: () => void validatePicks(getPicksWithStake(), { ...options, runMode: "alwaysSend" }),
    });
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

  /**
   * Returns whether the picks were removed. If `shouldValidate` is false, they are removed even during a validation, and the caller
   * validates the remaining ones.
   */
  function removeSelection(picks: readonly NamedPick[], shouldValidate = true) {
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
    /** Whether this game mode accepts the lineup. */
    isGameModeValid(gameMode: GameMode) {
      const { betslip, validationData } = store();
      const { betValidation } = validationData[gameMode];
      const { error, disabled } = getGameModeError(betslip, getAllEntryRules(), betValidation);
      return !disabled && !error;
    },
  };
}

/** The functions are stable, so memoised rows can take them as props. */
export function useBetslipActions() {
  // The operations read the settings and limits from the cache. These subscriptions keep them loaded.
  useKeepSubscribed(userSettings);
  useKeepSubscribed(userLimits);
  const notices = useSlipNotices();
  return useMemo(() => createActions(notices), [notices]);
}
