import { EndedBetSchema } from "../../../foundation/answers/bets";
import { moveMoney } from "../../../foundation/money/moveMoney";
import { markAcknowledged } from "../../../foundation/money/outcomes";
import type { PaymentIntent } from "../../../foundation/money/types";
import type { GenericError } from "../../../foundation/rest/errors";
import { path } from "../../../foundation/rest/fields";
import { morvane } from "../../../foundation/rest/morvane";
import { type Shaped, unread } from "../../../foundation/rest/shape";
import { readMoneyAgain } from "../../../session/account/readMoneyAgain";

/** In dollars, as the service has told it. */
export type Amount = number | string;

export type CashoutBetError = {
  code?: string;
  /** What is offered instead. */
  cashable_amount?: Amount;
};

export type CashoutOutcome =
  | { is: "paid"; amount: Amount }
  | { is: "refused"; error: CashoutBetError }
  /** Nobody knows, or the request came to nothing. */
  | { is: "unanswered" };

function describeRefusal({ error_codes, errors }: GenericError): CashoutBetError {
  const extra = errors.extra as Pick<CashoutBetError, "cashable_amount"> | undefined;
  return { code: error_codes[0], cashable_amount: extra?.cashable_amount };
}

type EndedBet = Shaped<typeof EndedBetSchema>["data"];

/** The bet, if it is cashed out. */
async function findCashedOut(betId: string) {
  const { data } = await morvane.get(path`/auth/bet/${betId}`, EndedBetSchema);
  return data.has_been_cashed_out ? data : undefined;
}

/** Ends a bet for what is offered, once. Fails only when the user has left. */
export async function cashoutBet(betId: string, amount: Amount): Promise<CashoutOutcome> {
  const intent: PaymentIntent = ["cash-out", betId];
  const end = await moveMoney<{ bet?: EndedBet }>({
    intent,
    async send() {
      await morvane.post(path`/auth/cash-out-bet`, unread, { json: { bet_group_id: betId, cashout_amount: amount } });
      return {};
    },
    async find() {
      const bet = await findCashedOut(betId);
      return bet ? [{ effect: { bet }, age: 0 }] : [];
    },
    judge: () => "done",
  });
  // The bet itself shows it, too.
  void markAcknowledged(end.notice);
  if (end.is === "refused") return { is: "refused", error: end.refusal ? describeRefusal(end.refusal) : {} };
  if (end.is !== "done") return { is: "unanswered" };
  readMoneyAgain();
  return { is: "paid", amount: end.effects[0]?.bet?.amount_won ?? amount };
}
