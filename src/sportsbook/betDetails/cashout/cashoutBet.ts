import { EndedBetSchema } from "../../../foundation/answers/bets";
import { moveMoney, neverSent } from "../../../foundation/money/moveMoney";
import { findUnreadOutcome, markAcknowledged } from "../../../foundation/money/outcomes";
import type { Movement, OutcomeNotice, PaymentIntent } from "../../../foundation/money/types";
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
  | { is: "paid"; amount: Amount; notice: OutcomeNotice }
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

type CashedOut = { bet?: EndedBet };

/** How a bet is cashed out, and how to learn what has become of that. `betName` is for the message. */
const cashoutOf = (
  betId: string,
  betName: string,
  send: () => Promise<CashedOut> = neverSent,
): Movement<CashedOut> => ({
  intent: ["cash-out", betId],
  details: { betName },
  send,
  async find() {
    const bet = await findCashedOut(betId);
    return bet ? [{ effect: { bet }, age: 0 }] : [];
  },
  judge: () => "done",
});

/** Ends a bet for what is offered, once. Fails only when the user has left. */
export async function cashoutBet(betId: string, amount: Amount, betName = ""): Promise<CashoutOutcome> {
  const end = await moveMoney(
    cashoutOf(betId, betName, async () => {
      await morvane.post(path`/auth/cash-out-bet`, unread, { json: { bet_group_id: betId, cashout_amount: amount } });
      return {};
    }),
  );
  if (end.is === "done") {
    readMoneyAgain();
    return { is: "paid", amount: end.effects[0]?.bet?.amount_won ?? amount, notice: end.notice };
  }
  // Nothing was paid, so there is nothing to tell later: the bet still offers its price.
  void markAcknowledged(end.notice);
  if (end.is !== "refused") return { is: "unanswered" };
  return { is: "refused", error: end.refusal ? describeRefusal(end.refusal) : {} };
}

/** Finds a bet that was cashed out, of which the user hasn't read. */
export async function findUnreadCashout(intents: readonly PaymentIntent[]) {
  for (const intent of intents) {
    const betId = String(intent[1]);
    const end = await findUnreadOutcome(intent, () => cashoutOf(betId, ""));
    const [{ bet } = {}] = end?.is === "done" ? end.effects : [];
    if (end && bet) return { betId, amount: bet.amount_won, notice: end.notice };
    if (end && end.is !== "done") void markAcknowledged({ ...end.notice, shown: "refused" });
  }
}
