import { queryClient, readAnew } from "../../../foundation/rest/queryClient";
import { readMoneyAgain } from "../../../session/account/readMoneyAgain";
import { betsQuery } from "../../betslip/placedBets";
import { betStakeLimitKeys } from "../../slipCards/useBetStakeLimit";

/** Reads again what placed bets have changed. "Open" is ready when the user goes there. */
export function refreshAfterPlacement() {
  readMoneyAgain();
  void readAnew(betStakeLimitKeys.all);
  void queryClient.prefetchInfiniteQuery({ ...betsQuery({ tab: "Open" }), staleTime: 0 });
}
