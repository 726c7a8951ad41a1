import { refetchAfterChange } from "../../foundation/rest/queryClient";
import { refetchBalances } from "./refetchAccount";
import { authUserKeys, userLimitsKeys } from "./userKeys";

/** Refetches the balances and what the account still allows. Call it after every payment and wager. */
export function refetchBalanceAndLimits() {
  refetchBalances();
  void refetchAfterChange(userLimitsKeys.limits());
  void refetchAfterChange(authUserKeys.config());
}
