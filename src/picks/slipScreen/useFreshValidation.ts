import { useCallback } from "react";
import { useResumeEffect } from "../../foundation/effects/resumeEffects";
import { useEqual } from "../../foundation/effects/storeUpdates";
import { useRetries } from "../../foundation/effects/useRetries";
import { useFetchOnReconnect } from "../../foundation/graphql/useFetchOnReconnect";
import { logger } from "../../foundation/logging/logger";
import { useUserLimits } from "../../session/account/userLimits";
import { useAuthUserSettings } from "../../session/account/userSettings";
import { useWalletStore } from "../../session/wallet/playedWallet";
import { useAllEntryRules } from "../entryRules/entryRules";
import { useLeagueConfigsStore } from "../leagues/leagueConfigs";
import { useBetslipStore } from "../slip/pickSlipStore";
import { getSelectedGameModes } from "../slip/picks";
import { useBetslipActions } from "../slip/useBetslipActions";
import { getSlipQuestion, type RunMode } from "../slip/validatePicks";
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
 * lost connection is back. Returns the way to ask once more.
 */
export function useFreshValidation() {
  const { validatePicks } = useBetslipActions();
  const reasons = useReasons();
  const ask = useCallback(
    (runMode: RunMode) => {
      logger.debug("[PickSlip]", "onResume() -> validate picks");
      void validatePicks(getSlipQuestion(), { runMode, syncMode: "syncAlways" });
    },
    // It reads them itself, and is new work when one differs.
    [validatePicks, ...reasons],
  );
  const validate = useCallback(() => ask("ignoreIfRunning"), [ask]);
  useResumeEffect(validate);
  useFetchOnReconnect(validate);
  const hasFailed = useBetslipStore(({ pendingValidation }) => pendingValidation?.state === "failed");
  // A suspended line may open again, and nobody tells.
  const isOutdated = useBetslipStore(
    ({ validationData }) => !!getInvalidPicksError(validationData.PERFECT.betValidation),
  );
  useRetries(hasFailed || isOutdated, () => ask("retry"));
  return () => ask("cancelPrevious");
}
