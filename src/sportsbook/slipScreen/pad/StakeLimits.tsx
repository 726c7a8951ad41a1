import { useUserLimits } from "../../../session/account/userLimits";
import { useSbkBetSlipStore } from "../../betslip/betSlipStore";
import { usePricedSlip } from "../../betslip/hooks";
import { marketsKeyOf } from "../../betslip/pricedSlip";
import { useBetStakeLimit } from "../../betslip/stakeConstraints";

/** Loads the limits that the slip's stakes are checked with: the user's own, and that of the edited bet's markets. */
export function StakeLimits() {
  useUserLimits();
  const betId = useSbkBetSlipStore(({ editBetId }) => editBetId);
  useBetStakeLimit(usePricedSlip(({ bets }) => marketsKeyOf(bets[betId ?? ""] ?? { legs: [] })));
  return null;
}
