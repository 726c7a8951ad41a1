import { findOutcome } from "../../../foundation/money/moveMoney";
import { findUnreadOutcome, markAcknowledged, type OutcomeNotifier } from "../../../foundation/money/outcomes";
import type { OutcomeNotice, PaymentIntent } from "../../../foundation/money/types";
import { navigate } from "../../../frame/navigation/navigationRef";
import { withoutCheck } from "../../methods/paymentMethodTypes";
import { type DepositRequest, depositMovement, readDepositIntent } from "./depositRequest";

/** What the screens that tell of a deposit need to know of it. */
export const resultOf = ({ wallet, type, amount }: Pick<DepositRequest, "wallet" | "type" | "amount">) => ({
  wallet,
  selectedAmount: amount,
  paymentProvider: withoutCheck(type),
});

type ResultScreen = "SuccessfulDepositModal" | "FailedDepositModal";
type Open = (name: ResultScreen, result: ReturnType<typeof resultOf> & { notices: OutcomeNotice[] }) => void;

/** Opens the screen that tells the outcome of a deposit, which may have begun before the app's last start. */
export function tellDeposit(open: Open, notice: OutcomeNotice) {
  const isGood = notice.shown === "done" || notice.shown === "requested";
  open(isGood ? "SuccessfulDepositModal" : "FailedDepositModal", {
    ...resultOf(readDepositIntent(notice.intent)),
    notices: [notice],
  });
}

const movementOf = (intent: PaymentIntent, hasPage: boolean) => depositMovement(readDepositIntent(intent), hasPage);

/** Tells what a provider's page says of its payment. That it has failed is believed only if the history doesn't know better. */
export async function tellPageEnd(open: Open, notice: OutcomeNotice, hasPaid: boolean) {
  const end = hasPaid ? undefined : await findOutcome(movementOf(notice.intent, true));
  const shown = hasPaid ? "requested" : end?.is === "done" ? "done" : "missing";
  tellDeposit(open, { ...notice, shown });
}

/** For deposits whose outcome nobody has read. Of a page that was only left there is nothing to tell. */
export const depositNotifier: OutcomeNotifier = async (intents) => {
  for (const intent of intents) {
    const end = await findUnreadOutcome(intent, (hasPage) => movementOf(intent, hasPage));
    const isGivenUp = end?.is === "refused" && end.effects.some((deposit) => deposit.isGivenUp);
    if (isGivenUp) await markAcknowledged(end.notice);
    else if (end) return () => tellDeposit(navigate, end.notice);
  }
};
