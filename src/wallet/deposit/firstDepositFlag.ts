import { queryClient } from "../../foundation/rest/queryClient";
import { read, remove, save } from "../../foundation/storage/storage";
import { hasMadeFirstDepositSelector, type UserConfig } from "../../session/account/userConfig";
import { authUserKeys } from "../../session/account/userKeys";

const KEY = "firstDeposit";

/** "made" stays stored until the account reports the first deposit, so that the next one doesn't count as the first, too. */
type FirstDeposit = "begun" | "made";

/**
 * Stores whether the deposit that is about to start is the user's first. Stored beforehand, because the account may
 * already count the deposit when it ends.
 */
export async function flagFirstDeposit() {
  const account = queryClient.getQueryData<UserConfig>(authUserKeys.config());
  if (account && hasMadeFirstDepositSelector(account)) await remove(KEY);
  else if ((await read<FirstDeposit>(KEY)) !== "made") await save(KEY, "begun" satisfies FirstDeposit);
}

/**
 * Returns whether the deposit that has just ended is the user's first. After a success, later deposits don't count as
 * the first.
 */
export async function consumeFirstDepositFlag(hasSucceeded: boolean) {
  const isFirst = (await read<FirstDeposit>(KEY)) === "begun";
  if (isFirst && hasSucceeded) await save(KEY, "made" satisfies FirstDeposit);
  return isFirst;
}
