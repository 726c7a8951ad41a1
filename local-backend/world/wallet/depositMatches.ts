import { runNowAndOnReset } from "../../core/reset.ts";
import { promotions } from "../promotions.ts";
import type { User } from "../users.ts";
import { changeBalance } from "../wallets.ts";
import { addTransaction, type Transaction } from "./transactions.ts";

/** A deposit match that a user has activated. It applies to the next deposit only. */
type Activation = { userId: string; slug: string; isPaid: boolean };

const activations: Activation[] = [];
runNowAndOnReset(() => {
  activations.length = 0;
});

const findActivation = ({ id }: User, promotionSlug: string) =>
  activations.find(({ userId, slug }) => userId === id && slug === promotionSlug);

/** Returns the promotions that the user can still have: deposit matches are paid once. */
export const getPromotionsFor = (user: User) => promotions.filter(({ slug }) => !findActivation(user, slug)?.isPaid);

export function activateDepositMatch(user: User, slug: string) {
  if (!findActivation(user, slug)) activations.push({ userId: user.id, slug, isPaid: false });
}

/** The bonus for a first deposit, up to $100, which the configuration of each US state promises. */
const firstDepositMatch = { percentage: 100, maxAmount: 100 };

/** Uses up an activated deposit match, and returns it. */
function takeActivatedMatch(user: User) {
  const activation = activations.find(({ userId, isPaid }) => userId === user.id && !isPaid);
  if (activation) activation.isPaid = true;
  return promotions.find(({ slug }) => slug === activation?.slug)?.depositMatch;
}

/** Pays the bonus for a confirmed deposit. */
export function payDepositMatch(user: User, { id: reference, wallet, cents }: Transaction) {
  const depositMatch = user.flags.HAS_USER_DEPOSITED ? takeActivatedMatch(user) : firstDepositMatch;
  if (!depositMatch) return;
  const bonus = Math.min(Math.floor((cents * depositMatch.percentage) / 100), depositMatch.maxAmount * 100);
  changeBalance({ user, wallet, balance: "bonus", cents: bonus, kind: "deposit match", reference });
  const balanceAfter = user[wallet].real + user[wallet].bonus;
  addTransaction({ userId: user.id, wallet, cents: bonus, action: "bonus", status: "CREDIT", balanceAfter });
}
