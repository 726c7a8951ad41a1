import type { OutcomeNotifier } from "../../foundation/money/outcomes";
import { navigate } from "../../frame/navigation/navigationRef";
import { findUnreadCashout } from "./cashout/cashoutBet";
import { describeCashout } from "./cashout/describeCashout";

/** For bets that were cashed out while nobody looked. */
export const cashoutNotifier: OutcomeNotifier = async (intents) => {
  const found = await findUnreadCashout(intents);
  return found && (() => navigate("SuccessModal", describeCashout(found.betId, found.amount ?? 0, found.notice)));
};
