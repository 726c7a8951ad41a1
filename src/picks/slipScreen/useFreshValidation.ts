import { useCallback, useState } from "react";
import { useResumeEffect } from "../../foundation/effects/resumeEffects";
import { useEqual } from "../../foundation/effects/storeUpdates";
import { useRetries } from "../../foundation/effects/useRetries";
import { useFetchOnReconnect } from "../../foundation/graphql/useFetchOnReconnect";
import { logger } from "../../foundation/logging/logger";
import { useUserLimits } from "../../session/account/userLimits";
import { useAuthUserSettings } from "../../session/account/userSettings";
import { useWalletStore } from "../../session/wallet/playedWallet";
import { getAllEntryRules, hasEntryRules, useAllEntryRules } from "../entryRules/entryRules";
import { refreshEntryRules } from "../entryRules/refreshEntryRules";
import { useLeagueConfigsStore } from "../leagues/leagueConfigs";
import { useBetslipStore } from "../slip/pickSlipStore";
import { getSelectedGameModes } from "../slip/picks";
import { useBetslipActions } from "../slip/useBetslipActions";
import { getSlipQuestion } from "../slip/validatePicks";
import { getInvalidPicksError } from "../slip/validations";

/** What the service's judgement of the slip depends on, and what is made of it. */
function useReasons() {
  const { data: settings } = useAuthUserSettings();
  const { data: limits } = useUserLimits();
  const slip = useBetslipStore(
    useEqual(({ betslip, plays, acceptedEdgeCombos }) => {
      const [gameMode] = getSelectedGameModes(plays);
      return { betslip, play: gameMode && plays[gameMode], combos: acceptedEdgeCombos.length };
    }),
  );
  const cash = useWalletStore(({ realMoneyTotal }) => realMoneyTotal);
  const kivoBucks = useWalletStore((wallet) => wallet.kivoBucks);
  const rules = useAllEntryRules();
  const leagues = useLeagueConfigsStore(({ leagueConfigs }) => leagueConfigs);
  const { accept_all_odds_changes: acceptsLines, accept_edge_combos: acceptsCombos } = settings ?? {};
  return [slip, limits, cash, kivoBucks, rules, leagues, acceptsLines, acceptsCombos];
}

/**
 * Has the slip judged and its lines read anew whenever it comes to the front, when something changes there, and when a
 * lost connection is back. Gives the way to ask once more.
 */
export function useFreshValidation() {
  const { validatePicks } = useBetslipActions();
  const reasons = useReasons();
  const [isUnanswered, setIsUnanswered] = useState(false);
  const ask = useCallback(
    (runMode: "ignoreIfRunning" | "cancelPrevious") => {
      logger.debug("[PickSlip]", "onResume() -> validate picks");
      // Their arrival is a reason to validate.
      if (!hasEntryRules(getAllEntryRules())) refreshEntryRules();
      return validatePicks(getSlipQuestion(), { runMode, syncMode: "syncAlways" }).then((outcome) =>
        setIsUnanswered(outcome === "no answer"),
      );
    },
    // It reads them itself, and is new work when one differs.
    [validatePicks, ...reasons],
  );
  const validate = useCallback(() => void ask("ignoreIfRunning"), [ask]);
  useResumeEffect(validate);
  useFetchOnReconnect(validate);
  // A suspended line may open again, and nobody tells.
  const isOutdated = useBetslipStore(
    ({ validationData }) => !!getInvalidPicksError(validationData.PERFECT.betValidation),
  );
  useRetries(isUnanswered || isOutdated, validate);
  // Who asks by hand doesn't wait for an answer that hangs.
  return () => ask("cancelPrevious");
}
