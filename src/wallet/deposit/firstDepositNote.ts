import { queryClient } from "../../foundation/rest/queryClient";
import { read, remove, save } from "../../foundation/storage/storage";
import { hasMadeFirstDepositSelector, type UserConfig } from "../../session/account/userConfig";
import { authUserKeys } from "../../session/account/userKeys";

const KEY = "firstDeposit";

/** "made" is kept: for a moment after the first deposit, the account still says that there is none. */
type Note = "begun" | "made";

/** Stores whether the deposit that begins is the user's first. By its end, the account may already count it. */
export async function noteFirstDeposit() {
  const account = queryClient.getQueryData<UserConfig>(authUserKeys.config());
  if (account && hasMadeFirstDepositSelector(account)) await remove(KEY);
  else if ((await read<Note>(KEY)) !== "made") await save(KEY, "begun" satisfies Note);
}

/**
 * Returns whether the deposit that has just ended is the user's first. After a success, later deposits don't count as
 * the first.
 */
export async function takeFirstDepositNote(hasSucceeded: boolean) {
  const isFirst = (await read<Note>(KEY)) === "begun";
  if (isFirst && hasSucceeded) await save(KEY, "made" satisfies Note);
  return isFirst;
}
