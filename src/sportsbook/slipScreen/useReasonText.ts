import { useTranslation } from "../../foundation/texts/texts";
import { useOffer } from "../betslip/hooks";
import { useStakeInputErrorMessage } from "../slipCards/useStakeInputErrorMessage";

/** Why the bet that `offer.reason` names can't be placed. `useTotalStakeErrorMessages` says what is wrong with all stakes together. */
export function useReasonText() {
  const { t } = useTranslation("betslip_sbk");
  const reason = useOffer(({ reason }) => reason?.is);
  const stakeError = useStakeInputErrorMessage(useOffer(({ reason }) => reason?.betId ?? ""));
  if (reason === "SUSPENDED") return t("market_suspended");
  if (reason === "TOO_FEW_LEGS") return t("multi_selection_combo_alert");
  return reason === "MAX_ODDS" ? t("max_multiplier_limit_reached") : stakeError;
}
