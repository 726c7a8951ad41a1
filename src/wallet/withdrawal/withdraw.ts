import { logger } from "../../foundation/logging/logger";
import { moveMoney } from "../../foundation/money/moveMoney";
import type { Verdict } from "../../foundation/money/types";
import { type ErrorResponse, GenericError } from "../../foundation/rest/errors";
import { path } from "../../foundation/rest/fields";
import { morvaneWallet } from "../../foundation/rest/morvane";
import { useActiveWalletStore } from "../../session/wallet/activeWallet";
import { findPayments, PAYMENT_REPEATED_AFTER } from "../findPayments";
import { isFailedTransaction } from "../transactionActivity";
import { getWalletErrorCode } from "../walletErrorCode";
import type { WithdrawalShare } from "./distribution";

const LOG_TAG = "[Withdrawal]";
const LOG_TAG_MULTIPLE = "[Multiple Withdrawal]";

export type WithdrawalOutcome =
  | { is: "done" }
  /** The service said no to it, or to a part of it. */
  | { is: "failed"; code?: string }
  /** The answer was lost, and no money has moved. */
  | { is: "missing" }
  /** The answer was lost, and money has moved or may have. The user may look at the history, but not simply try again. */
  | { is: "unknown" };

/** A refusal may come with a good status, too. */
function checkAnswer(answer: Partial<ErrorResponse> | null): Verdict {
  if (answer?.errors || answer?.error_codes)
    throw new GenericError(answer.message ?? "", answer.errors, answer.error_codes, [], 200);
  return "done";
}

type Source = { jurisdiction: string; currency: string };

function withdrawShare(
  { type, payment_type_id, cc_last4, amountToReturn }: WithdrawalShare,
  { jurisdiction, currency }: Source,
) {
  const amount = String(amountToReturn);
  return moveMoney<Verdict>({
    wish: ["withdrawal", jurisdiction, type, amount, payment_type_id],
    send: async () =>
      checkAnswer(
        await morvaneWallet.post(path`/auth/wallet/withdraw`, {
          form: { amount, type, currency, payment_type_id },
          headers: { JURISDICTION: jurisdiction },
        }),
      ),
    async find() {
      const found = await findPayments({ action: "withdrawal", amount: amountToReturn, type, cc_last4, jurisdiction });
      return found.map(({ effect: { status }, age }) => ({
        effect: isFailedTransaction(status) ? "refused" : "done",
        age,
      }));
    },
    repeatedAfter: PAYMENT_REPEATED_AFTER,
    judge: (verdict) => verdict,
  });
}

/**
 * Pays out of the wallet that money screens work on, one share after the other: once an answer is lost, the shares that are
 * left don't go out. Fails only when the user has left.
 */
export async function withdraw(distribution: WithdrawalShare[]): Promise<WithdrawalOutcome> {
  // A link may make the other product's wallet the active one before the last share goes out.
  const { jurisdiction, wallets, activeWalletProduct } = useActiveWalletStore.getState();
  const source = { jurisdiction, currency: wallets[activeWalletProduct].real_currency };
  let hasMoved = false;
  const refusals: (GenericError | undefined)[] = [];
  for (const share of distribution) {
    const end = await withdrawShare(share, source);
    if (end.is === "refused") refusals.push(end.refusal);
    // An empty share moves nothing, whether or not it has arrived.
    else if (share.amountToReturn === 0) continue;
    else if (end.is === "done") hasMoved = true;
    else return { is: hasMoved ? "unknown" : end.is };
  }
  if (!refusals.length) return { is: "done" };
  logger.error(distribution.length > 1 ? LOG_TAG_MULTIPLE : LOG_TAG, "Refused", refusals);
  return { is: "failed", code: refusals[0] && getWalletErrorCode(refusals[0]) };
}
