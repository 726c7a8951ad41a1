import { toLocaleCurrency } from "../../../foundation/money/toLocaleCurrency";
import type { OutcomeNotice } from "../../../foundation/money/types";
import { t } from "../../../foundation/texts/texts";
import { navigate } from "../../../frame/navigation/navigationRef";
import type { Amount } from "./cashoutBet";

/** What the "SuccessModal" tells of a bet that was cashed out. */
export const describeCashout = (betId: string, paid: Amount, notice: OutcomeNotice) => ({
  title: t("bets:amount_cashout_complete", { amount: toLocaleCurrency(paid) }),
  subtitle: t("bets:cashout_complete_description", { betName: String(notice.details?.betName ?? "") }),
  primaryButton: t("common:done"),
  secondaryButton: t("betslip_sbk:view_bet", { count: 1 }),
  handleSecondaryPress: () => navigate("SbkBetScreen", { betId }),
  notices: [notice],
});
