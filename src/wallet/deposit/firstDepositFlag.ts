import { queryClient } from "../../foundation/rest/queryClient";
import { read, remove, save } from "../../foundation/storage/storage";
import { hasMadeFirstDepositSelector, type UserConfig } from "../../session/account/userConfig";
import { authUserKeys } from "../../session/account/userKeys";

const KEY = "firstDeposit";

/**
 * The stored value. "begun" when the user's first deposit starts, and "made" when one has succeeded. The account may count that deposit
 * only later. Until it does, "made" stays stored, so that the next deposit doesn't count as the first, too.
 */
type FirstDeposit = "begun" | "made";

/**
 * Stores whether the deposit that is about to start is the user's first. When it ends, the account can't tell any more,
 * because it may already count it.
 */
export async function flagFirstDeposit() {
  const account = queryClient.getQueryData<UserConfig>(authUserKeys.config());
  if (account && hasMadeFirstDepositSelector(account)) await remove(KEY);
  else if ((await read<FirstDeposit>(KEY)) !== "made") await save(KEY, "begun" satisfies FirstDeposit);
}

/**
 * Returns whether the deposit that has just ended is the user's first. Only a success uses the flag up: after a failure, the next
 * deposit is the first again.
 */
export async function consumeFirstDepositFlag(hasSucceeded: boolean) {
  const isFirst = (await read<FirstDeposit>(KEY)) === "begun";
  if (isFirst && hasSucceeded) await save(KEY, "made" satisfies FirstDeposit);
  return isFirst;
}
