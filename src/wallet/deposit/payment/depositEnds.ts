import { findEnd } from "../../../foundation/money/moveMoney";
import { findNews, noteHeard, type Teller, type Told } from "../../../foundation/money/telling";
import type { Wish } from "../../../foundation/money/types";
import { Product } from "../../../foundation/product";
import { Jurisdiction } from "../../../foundation/rest/headers";
import { navigate } from "../../../frame/navigation/navigationRef";
import { switchActiveWallet } from "../../../session/wallet/activeWallet";
import { withoutCheck } from "../../methods/paymentMethodTypes";
import { type DepositRequest, depositMovement, readDepositWish } from "./depositRequest";

/** What the screens that tell of a deposit need to know of it. */
export const resultOf = ({ type, amount }: Pick<DepositRequest, "type" | "amount">) => ({
  selectedAmount: amount,
  paymentProvider: withoutCheck(type),
});

type ResultScreen = "SuccessfulDepositModal" | "FailedDepositModal";
type Open = (name: ResultScreen, result: ReturnType<typeof resultOf>) => void;

/** Opens the screen that tells how a deposit has ended, which may have begun before the app's last start. */
export function tellDeposit(open: Open, wish: Wish, told: Told) {
  const { request, jurisdiction } = readDepositWish(wish);
  switchActiveWallet(jurisdiction === Jurisdiction.FANTASY ? Product.Pickem : Product.Sportsbook);
  const isGood = told === "done" || told === "requested";
  open(isGood ? "SuccessfulDepositModal" : "FailedDepositModal", resultOf(request));
  void noteHeard(wish, told);
}

const movementOf = (wish: Wish, hasPage: boolean) => {
  const { request, jurisdiction } = readDepositWish(wish);
  return depositMovement(request, jurisdiction, hasPage);
};

/** Tells what a provider's page says of its payment. That it has failed is believed only if the history doesn't know better. */
export async function tellPageEnd(open: Open, wish: Wish, hasPaid: boolean) {
  const end = hasPaid ? undefined : await findEnd(movementOf(wish, true));
  if (hasPaid) tellDeposit(open, wish, "requested");
  else tellDeposit(open, wish, end?.is === "done" ? "done" : "missing");
}

/** For deposits that ended while nobody looked. Of a page that was only left there is nothing to tell. */
export const depositTeller: Teller = async (wishes) => {
  for (const wish of wishes) {
    const end = await findNews(wish, (hasPage) => movementOf(wish, hasPage));
    const isGivenUp = end?.is === "refused" && end.effects.some((deposit) => deposit.isGivenUp);
    if (isGivenUp) await noteHeard(wish, "refused");
    else if (end) return () => tellDeposit(navigate, wish, end.is);
  }
};
