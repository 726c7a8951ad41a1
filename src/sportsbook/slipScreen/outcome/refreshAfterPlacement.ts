import { queryClient } from "../../../foundation/rest/queryClient";
import { userLimitsKeys } from "../../../session/account/userKeys";
import { useWalletStore } from "../../../session/wallet/playedWallet";
import { betsQuery } from "../../betslip/placedBets";
import { betStakeLimitKeys } from "../../slipCards/useBetStakeLimit";

/** Reads again what placed bets have changed. "Open" is ready when the user goes there. */
export function refreshAfterPlacement() {
  for (const queryKey of [userLimitsKeys.limits(), betStakeLimitKeys.all])
    void queryClient.invalidateQueries({ queryKey });
  void queryClient.prefetchInfiniteQuery({ ...betsQuery({ tab: "Open" }), staleTime: 0 });
  void useWalletStore.getState().actions.loadUserWallet();
}
