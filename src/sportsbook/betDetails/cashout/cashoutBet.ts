import { moveMoney, neverSent } from "../../../foundation/money/moveMoney";
import { findUnreadOutcome, markAcknowledged } from "../../../foundation/money/outcomes";
import type { OutcomeNotice, PaymentIntent, PaymentOperation, Unsent } from "../../../foundation/money/types";
import { CashedOutBetSchema } from "../../../foundation/responses/bets";
import type { GenericError } from "../../../foundation/rest/errors";
import { path } from "../../../foundation/rest/fields";
import { morvaneSportsbook } from "../../../foundation/rest/morvane";
import { refetchAfterChange } from "../../../foundation/rest/queryClient";
import { type Infer, ignoreBody } from "../../../foundation/rest/schema";
import { refetchBalanceAndLimits } from "../../../session/account/refetchBalanceAndLimits";
import { betKeys } from "../../betslip/placedBets";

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
  /** The outcome is unknown, or nothing was sent because the success screen's code couldn't be loaded. */
  | { status: "unconfirmed" }
  | Unsent;

function describeRejection({ error_codes, errors }: GenericError): CashoutBetError {
  const extra = errors.extra as Pick<CashoutBetError, "cashable_amount"> | null | undefined;
  const newOffer = extra?.cashable_amount;
  // Null and 0 aren't offers: the user would cash out the bet for nothing.
  return { code: error_codes[0], cashable_amount: Number(newOffer) > 0 ? newOffer : undefined };
}

type CashedOutBet = Infer<typeof CashedOutBetSchema>["data"];

async function findCashedOut(betId: string) {
  const { data } = await morvaneSportsbook.get(path`/auth/bet/${betId}`, CashedOutBetSchema, { cache: "no-store" });
  return data.has_been_cashed_out ? data : undefined;
}

/**
 * The service's only record of a cash-out is the bet itself. `bet` is only set if a search found it, because the response to the
 * request is empty.
 */
type CashoutTransaction = { bet?: CashedOutBet };

/** What the message about the outcome shows. The amount is the offered one, in case the service's bet has none. */
type CashoutDetails = { betName: string; amount: Amount };

/** Describes the cash-out for `moveMoney`. Without `send`, the cash-out can only be searched for. */
const getCashoutOperation = (
  betId: string,
  details?: CashoutDetails,
  send: () => Promise<CashoutTransaction> = neverSent,
): PaymentOperation<CashoutTransaction> => ({
  intent: ["cash-out", betId],
  details,
  send,
  refetchChanges() {
    refetchBalanceAndLimits();
    const lists = (["Open", "Settled"] as const).map((tab) => betKeys.infiniteList({ tab }));
    for (const queryKey of [...lists, betKeys.detail(betId)]) void refetchAfterChange(queryKey);
  },
  async find() {
    const bet = await findCashedOut(betId);
    // A bet can be cashed out only once, so this is never the result of an older request, and its age doesn't matter.
    return bet ? [{ transaction: { bet }, age: 0 }] : [];
  },
  getStatus: () => "done",
});

/** Cashes out a bet, at most once. Throws only if the user has signed out. */
export async function cashoutBet(betId: string, amount: Amount, betName = ""): Promise<CashoutOutcome> {
  const operation = getCashoutOperation(betId, { betName, amount }, async () => {
    await morvaneSportsbook.post(path`/auth/cash-out-bet`, ignoreBody, {
      json: { bet_group_id: betId, cashout_amount: amount },
    });
    return {};
  });
  const outcome = await moveMoney({ ...operation, pressedAt: Date.now() });
  if (outcome.status === "unsent") return outcome;
  if (outcome.status === "done")
    return { status: "paid", amount: outcome.transactions[0]?.bet?.amount_won ?? amount, notice: outcome.notice };
  // If nothing was paid, the user needn't be notified later. `markAcknowledged` ignores an unknown outcome.
  void markAcknowledged(outcome.notice);
  if (outcome.status !== "refused") return { status: "unconfirmed" };
  return { status: "refused", error: outcome.refusal ? describeRejection(outcome.refusal) : {} };
}

/** Finds a cashed out bet whose outcome the user hasn't seen. */
export async function findUnreadCashout(intents: readonly PaymentIntent[]) {
  for (const intent of intents) {
    const betId = String(intent[1]); // the first item is the kind of payment, "cash-out"
    const outcome = await findUnreadOutcome(intent, () => getCashoutOperation(betId));
    if (!outcome) continue;
    if (outcome.status !== "done") {
      // Nothing was paid, so there is nothing to tell the user. "refused" ends the search, also for a request that never arrived.
      void markAcknowledged({ ...outcome.notice, shown: "refused" });
      continue;
    }
    const bet = outcome.transactions[0]?.bet;
    const { amount: offered = 0 } = (outcome.notice.details ?? {}) as Partial<CashoutDetails>;
    if (bet) return { betId, amount: bet.amount_won ?? offered, notice: outcome.notice };
  }
}
