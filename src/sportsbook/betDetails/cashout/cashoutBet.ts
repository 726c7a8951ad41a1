import { moveMoney, neverSent } from "../../../foundation/money/moveMoney";
import { findUnreadOutcome, markAcknowledged } from "../../../foundation/money/outcomes";
import type { OutcomeNotice, PaymentIntent, PaymentOperation } from "../../../foundation/money/types";
import { CashedOutBetSchema } from "../../../foundation/responses/bets";
import type { GenericError } from "../../../foundation/rest/errors";
import { path } from "../../../foundation/rest/fields";
import { morvaneSportsbook } from "../../../foundation/rest/morvane";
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
  | { status: "unconfirmed" };

function describeRejection({ error_codes, errors }: GenericError): CashoutBetError {
  const extra = errors.extra as Pick<CashoutBetError, "cashable_amount"> | undefined;
  return { code: error_codes[0], cashable_amount: extra?.cashable_amount };
}

type CashedOutBet = Infer<typeof CashedOutBetSchema>["data"];

async function findCashedOut(betId: string) {
  const { data } = await morvaneSportsbook.get(path`/auth/bet/${betId}`, CashedOutBetSchema);
  return data.has_been_cashed_out ? data : undefined;
}

/** The service's only record of a cash-out is the bet itself. `bet` is missing after the request, whose response has no content. */
type CashoutTransaction = { bet?: CashedOutBet };

/** Describes the cash-out for `moveMoney`. `betName` is shown in the message about its outcome. */
const getCashoutOperation = (
  betId: string,
  betName: string,
  send: () => Promise<CashoutTransaction> = neverSent,
): PaymentOperation<CashoutTransaction> => ({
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
  const outcome = await moveMoney(
    getCashoutOperation(betId, betName, async () => {
      await morvaneSportsbook.post(path`/auth/cash-out-bet`, ignoreBody, {
        json: { bet_group_id: betId, cashout_amount: amount },
      });
      return {};
    }),
  );
  if (outcome.status === "done") {
    refetchBalanceAndLimits();
    return { status: "paid", amount: outcome.transactions[0]?.bet?.amount_won ?? amount, notice: outcome.notice };
  }
  // Nothing was paid, and the bet still shows its offer, so the user needn't be notified later.
  void markAcknowledged(outcome.notice);
  if (outcome.status !== "refused") return { status: "unconfirmed" };
  return { status: "refused", error: outcome.refusal ? describeRejection(outcome.refusal) : {} };
}

/** Finds a cashed out bet whose outcome the user hasn't seen. */
export async function findUnreadCashout(intents: readonly PaymentIntent[]) {
  for (const intent of intents) {
    const betId = String(intent[1]); // the first item is the kind of payment, "cash-out"
    const outcome = await findUnreadOutcome(intent, () => getCashoutOperation(betId, ""));
    if (!outcome) continue;
    if (outcome.status !== "done") {
      // The bet still shows its offer, so there is nothing to tell the user.
      void markAcknowledged({ ...outcome.notice, shown: "refused" });
      continue;
    }
    const bet = outcome.transactions[0]?.bet;
    if (bet) return { betId, amount: bet.amount_won, notice: outcome.notice };
  }
}
