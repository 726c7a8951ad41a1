import { useTranslation } from "../../foundation/texts/texts";
import { useOffer } from "../betslip/hooks";
import { useStakeInputErrorMessage } from "../slipCards/useStakeInputErrorMessage";

/** The first thing that keeps this bet from being placed, or the one that the slip names. */
export function useReasonText() {
  const { t } = useTranslation("betslip_sbk");
  const reason = useOffer(({ reason }) => reason?.is);
  const stakeError = useStakeInputErrorMessage(useOffer(({ reason }) => reason?.betId ?? ""));
  if (reason === "SUSPENDED") return t("market_suspended");
  if (reason === "TOO_FEW_LEGS") return t("multi_selection_combo_alert");
  return reason === "MAX_ODDS" ? t("max_multiplier_limit_reached") : stakeError;
}
