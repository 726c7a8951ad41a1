import { moveMoney } from "../../../foundation/money/moveMoney";
import { type GenericError, isRefusal } from "../../../foundation/rest/errors";
import { path } from "../../../foundation/rest/fields";
import { morvane } from "../../../foundation/rest/morvane";
import { readMoneyAgain } from "../../../session/account/readMoneyAgain";
import type { PlacedBet } from "../../betslip/placedBets";
import { getBetDetail } from "../betDetail";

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

/** The bet, if it is cashed out. */
async function findCashedOut(betId: string) {
  const { data } = await getBetDetail(betId);
  return data.has_been_cashed_out ? data : undefined;
}

async function send(bet_group_id: string, cashout_amount: Amount): Promise<PlacedBet | undefined> {
  try {
    await morvane.post(path`/auth/cash-out-bet`, { json: { bet_group_id, cashout_amount } });
  } catch (error) {
    // Browsers and phones repeat a request by themselves. The second one then hears that the first was carried out.
    const isRepeated = isRefusal(error) && error.error_codes[0] === "cashout_already_cashedout";
    const cashedOut = isRepeated && (await findCashedOut(bet_group_id).catch(() => undefined));
    if (!cashedOut) throw error;
    return cashedOut;
  }
}

/** Ends a bet for what is offered, once. Fails only when the user has left. */
export async function cashoutBet(betId: string, amount: Amount): Promise<CashoutOutcome> {
  const end = await moveMoney<{ bet?: PlacedBet }>({
    wish: ["cash-out", betId],
    send: async () => ({ bet: await send(betId, amount) }),
    async find() {
      const bet = await findCashedOut(betId);
      return bet ? [{ effect: { bet }, age: 0 }] : [];
    },
    judge: () => "done",
  });
  if (end.is === "refused") return { is: "refused", error: end.refusal ? describeRefusal(end.refusal) : {} };
  if (end.is !== "done") return { is: "unanswered" };
  readMoneyAgain();
  return { is: "paid", amount: end.effects[0]?.bet?.amount_won ?? amount };
}
