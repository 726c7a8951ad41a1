import { useMemo } from "react";
import { triggerHapticFeedback } from "../../design/primitives/triggerHapticFeedback";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import type { GameMode } from "../../foundation/graphql/enumerations";
import { logger } from "../../foundation/logging/logger";
import { useFollowed } from "../../foundation/source";
import { userLimits } from "../../session/account/userLimits";
import { AcceptEdgeCombos, getKnownUserSettings, userSettings } from "../../session/account/userSettings";
import { getAllEntryRules } from "../entryRules/entryRules";
import { getOfferedLeagues } from "../leagues/offeredLeagues";
import { validateEntryAmount } from "./entryAmounts";
import { findFollowUp } from "./followUps";
import { getGameModeError } from "./gameModes";
import { getJudgement } from "./judgement";
import { isPlayerSelected, PATIENCE, useBetslipStore } from "./pickSlipStore";
import type { BetSlipPick, PickId } from "./picks";
import { isSyncCutOff, syncPicks } from "./syncPicks";
import { type SlipNotices, useSlipNotices } from "./useSlipNotices";
import { getSlipQuestion, type PlayedPicks, type RunMode, validateLineup } from "./validatePicks";
import { getInvalidPicksError } from "./validations";

type Removable = PickId & { player: Pick<BetSlipPick["player"], "firstName" | "lastName"> };

type ValidateOptions = {
  /** Goes again if the lineup doesn't take it. */
  newPick?: BetSlipPick;
  removePicks?: (picks: readonly Removable[]) => void;
  runMode?: RunMode;
  /** When to read the events anew: only if the service finds a pick that is out of date, or in any case. */
  syncMode?: "syncOnError" | "syncAlways";
};

/** When the user changed the lineup last, by `performance.now()`. */
let changedAt = Number.NEGATIVE_INFINITY;

function createActions({ tellChange, tellBusy, follow }: SlipNotices) {
  const store = useBetslipStore.getState;

  /** The lineup can't change while the service judges the last change of it, but that may take long. */
  function isBusy() {
    if (getJudgement(store()) !== "asked" || performance.now() - changedAt >= PATIENCE) return false;
    tellBusy();
    return true;
  }

  const judge = () => void validatePicks(getSlipQuestion());

  /** Has the service judge picks with an amount, and asks the user what follows from it. */
  async function validatePicks(question: PlayedPicks, options: ValidateOptions = {}) {
    const { newPick, removePicks = removeSelection, runMode = "cancelPrevious", syncMode = "syncOnError" } = options;
    const leagues = getOfferedLeagues();
    const isOffered = ({ player }: BetSlipPick) => !leagues || leagues.includes(player.league);
    if (isSyncCutOff() || !question.picks.every(isOffered)) void syncPicks({ expectError: false });
    if (!question.picks.length) return;

    const result = await validateLineup(question, runMode);
    if (!result) return;
    const isAccepted = result !== "no answer" && result.status === "SUCCESS";
    if (syncMode === "syncAlways" && (isAccepted || result === "no answer")) void syncPicks({ expectError: false });
    if (result === "no answer") return;

    logger.info("[Betslip]", "Picks validated:", result.status, result);
    const outdated = isAccepted ? undefined : getInvalidPicksError(result);
    if (outdated) {
      const { code, key } = outdated;
      KivoAnalytics.trackEvent(AnalyticsEvent.PRE_SUBMIT_ERRORS, { errorCode: code, errorKey: key });
      void syncPicks({ expectError: false });
    }
    const acceptsEdgeCombos = getKnownUserSettings().accept_edge_combos === AcceptEdgeCombos.ENABLED;
    const followUp = findFollowUp(result, { ...store(), acceptsEdgeCombos, newPick });
    if (followUp) follow(followUp, { removePicks, judge });
  }

  /** Gives whether the slip took the pick. */
  function addSelection(pick: BetSlipPick) {
    if (isBusy()) return false;
    tellChange(pick.player, pick.projection.label, "added");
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
      tellChange(player, isPlayerSelected({ eventId, playerId: player.id })?.projection.label, "removed");
    }
    changedAt = performance.now();
    store().actions.removePicks(picks);
    triggerHapticFeedback();
    if (revalidate) judge();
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
      const { error, disabled } = getGameModeError(betslip, getAllEntryRules(), betValidation);
      return !disabled && !error;
    },
  };
}

/** Every change of the slip that the user is told of or asked about. The operations stay the same, so rows may hold them. */
export function useBetslipActions() {
  // What the operations decide by is read here.
  useFollowed(userSettings);
  useFollowed(userLimits);
  const notices = useSlipNotices();
  return useMemo(() => createActions(notices), [notices]);
}
