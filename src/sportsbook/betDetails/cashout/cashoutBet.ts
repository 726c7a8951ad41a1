import { moveMoney, neverSent } from "../../../foundation/money/moveMoney";
import { findUnreadOutcome, markAcknowledged } from "../../../foundation/money/outcomes";
import type { OutcomeNotice, PaymentIntent, PaymentOperation } from "../../../foundation/money/types";
import { CashedOutBetSchema } from "../../../foundation/responses/bets";
import type { GenericError } from "../../../foundation/rest/errors";
import { path } from "../../../foundation/rest/fields";
import { morvane } from "../../../foundation/rest/morvane";
import { type Infer, ignoreBody } from "../../../foundation/rest/schema";
import { refetchBalanceAndLimits } from "../../../session/account/refetchBalanceAndLimits";

/** In dollars, in the service's own format. */
export type Amount = number | string;

export type CashoutBetError = {
  code?: string;
  /** The new offer, if the price has changed. */
  cashable_amount?: Amount;
};

export type CashoutOutcome =
  | { status: "paid"; amount: Amount; notice: OutcomeNotice }
  | { status: "refused"; error: CashoutBetError }
  /** The request failed, or its outcome is unknown. */
  | { status: "unanswered" };

function describeRefusal({ error_codes, errors }: GenericError): CashoutBetError {
  const extra = errors.extra as Pick<CashoutBetError, "cashable_amount"> | undefined;
  return { code: error_codes[0], cashable_amount: extra?.cashable_amount };
}

type EndedBet = Infer<typeof CashedOutBetSchema>["data"];

async function findCashedOut(betId: string) {
  const { data } = await morvane.get(path`/auth/bet/${betId}`, CashedOutBetSchema);
  return data.has_been_cashed_out ? data : undefined;
}

type CashedOut = { bet?: EndedBet };

/** Describes the cash-out for `moveMoney`. `betName` is shown in the message about its outcome. */
const getMovement = (
  betId: string,
  betName: string,
  send: () => Promise<CashedOut> = neverSent,
): PaymentOperation<CashedOut> => ({
  intent: ["cash-out", betId],
  details: { betName },
  send,
  async find() {
    const bet = await findCashedOut(betId);
    return bet ? [{ transaction: { bet }, age: 0 }] : [];
  },
  getStatus: () => "done",
});

/** Cashes out a bet, at most once. Throws only if the user has signed out. */
export async function cashoutBet(betId: string, amount: Amount, betName = ""): Promise<CashoutOutcome> {
  const end = await moveMoney(
    getMovement(betId, betName, async () => {
      await morvane.post(path`/auth/cash-out-bet`, ignoreBody, {
        json: { bet_group_id: betId, cashout_amount: amount },
      });
      return {};
    }),
  );
  if (end.status === "done") {
    refetchBalanceAndLimits();
    return { status: "paid", amount: end.transactions[0]?.bet?.amount_won ?? amount, notice: end.notice };
  }
  // Nothing was paid, and the bet still shows its offer, so the user needn't be notified later.
  void markAcknowledged(end.notice);
  if (end.status !== "refused") return { status: "unanswered" };
  return { status: "refused", error: end.refusal ? describeRefusal(end.refusal) : {} };
}

/** Finds a cashed out bet whose outcome the user hasn't seen. */
export async function findUnreadCashout(intents: readonly PaymentIntent[]) {
  for (const intent of intents) {
    const betId = String(intent[1]);
    const end = await findUnreadOutcome(intent, () => getMovement(betId, ""));
    const [{ bet } = {}] = end?.status === "done" ? end.transactions : [];
    if (end && bet) return { betId, amount: bet.amount_won, notice: end.notice };
    if (end && end.status !== "done") void markAcknowledged({ ...end.notice, shown: "refused" });
  }
}
