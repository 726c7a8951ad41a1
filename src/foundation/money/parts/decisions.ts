import { type GenericError, HTTP_UNAUTHORIZED } from "../../rest/errors";
import type { PaymentOutcome, PaymentStatus } from "../types";
import type { IntentState } from "./pendingIntents";

// What the app concludes from what it knows about a payment. These functions neither request nor store anything.

type Press = {
  state: Exclude<IntentState, "unsent">;
  /** What the user believed after reading about the earlier press. */
  acknowledgedAs?: "done" | "refused";
  isIdempotent?: boolean;
};

/**
 * Returns whether a press has to send a request, although an earlier one with the same intent has sent one. `found` is what a search has
 * found out about that. If it doesn't have to, `found` is also this press's outcome.
 */
export function mustSendAgain({ state, acknowledgedAs, isIdempotent = false }: Press, found: PaymentOutcome<unknown>) {
  if (found.status === "done") return false;
  if (state === "sent") return found.status !== "unknown" || isIdempotent;
  // The user pressed twice, and the other press has already finished the payment. But if the user had read that nothing was paid, only a
  // search has ended the earlier press, and this one is new.
  return found.status !== "unknown" && acknowledgedAs === "refused";
}

/**
 * Errors that depend only on the account or the request's data. All others, like insufficient funds, a reached limit or a declined
 * card, may be the response to the network's repetition of a request that the service has already carried out.
 */
const codesUnrelatedToRepetition = [
  "user_account_block",
  "user_self_excluded",
  "unauthorized_access",
  "unable_to_access",
  "keycloak_token_invalid",
  "keycloak_session_invalid",
  "invalid_field",
  "wrong_product",
  "promotion_not_valid", // the app's own: it has sent nothing
  // Entries have numeric codes: too few picks, a wrong amount, no session, not verified, not offered here.
  "101",
  "102",
  "120",
  "121",
  "400",
];

/** Without a reason, a refusal may also be due to a repetition. */
export const mayBeDueToRepetition = (refusal?: GenericError) =>
  !refusal?.error_codes.some((code) => codesUnrelatedToRepetition.includes(code));

/** Returns the outcome of a request that the service has refused, by what a search has found afterwards. */
export function outcomeAfterRefusal<Transaction>(
  refused: Extract<PaymentOutcome<Transaction>, { status: "refused" }>,
  found: PaymentOutcome<Transaction>,
): PaymentOutcome<Transaction> {
  const { refusal, transactions } = refused;
  switch (found.status) {
    case "done":
      return found; // only a repetition was refused
    case "refused":
      return { ...refused, transactions: [...transactions, ...found.transactions] };
    case "missing":
      // In Picks, a firewall's 401 looks like the one for an invalid session. With an invalid session, the search would have failed.
      return refusal?.status === HTTP_UNAUTHORIZED ? found : refused;
    case "unknown":
      return { ...found, refusal };
  }
}

/** What is known about a payment when the service lists transactions that look like its own. */
export type SearchedPayment = {
  /** The ids of its transactions, as far as the service has told them. */
  ids: readonly string[];
  isRefused: boolean;
  /**
   * The intent's age in ms when the list was requested, and when it arrived. The ages of the transactions are from a moment between them.
   */
  ageAtRequest: number;
  ageAtResponse: number;
  /** The age in ms above which a transaction belongs to an earlier payment. */
  maxAge: number;
  /** The ids of other payments' transactions. */
  otherIds: readonly string[];
  /** Whether another payment of the same kind was sent whose transaction is still unknown. */
  hasOtherWithoutTransaction: boolean;
};

type ListedTransaction = { id?: string; age?: number; status: PaymentStatus };

/** Returns whether the list must contain a transaction of the payment. A refused one may be missing there. */
export const mustBeListed = ({ ids, isRefused }: SearchedPayment) => ids.length > 0 && !isRefused;

/** Returns whose a listed transaction is. Returns "unclear" if its time doesn't show whether it is older than the intent. */
export function ownerOf(
  { id = "", age, status }: ListedTransaction,
  payment: SearchedPayment,
): "this payment" | "another payment" | "unclear" {
  const { ids, isRefused, ageAtRequest, ageAtResponse, maxAge, otherIds, hasOtherWithoutTransaction } = payment;
  if (ids.includes(id)) return "this payment";
  if (otherIds.includes(id)) return "another payment";
  // This payment's own transaction is known. A further one may be its duplicate, but it may also be the other payment's.
  if (hasOtherWithoutTransaction && mustBeListed(payment)) return "another payment";
  if (age === undefined) {
    // The service hides its `Date`. Transactions of earlier payments must not prevent another attempt after a declined card or an abandoned
    // payment page. Refused ones have moved no money, whoever made them.
    const mayBeNew = !isRefused && !ids.length && status !== "refused";
    return mayBeNew ? "unclear" : "another payment";
  }
  if (age > Math.min(ageAtResponse, maxAge)) return "another payment";
  return age <= ageAtRequest ? "this payment" : "unclear";
}
