import { clock } from "../core/clock.ts";
import { ledger } from "../core/ledger.ts";
import { runNowAndOnReset } from "../core/reset.ts";
import { refuse } from "../core/service.ts";
import { limitKinds, type Spending } from "./limitKinds.ts";
import type { CentsByBalance, Limit, User } from "./users.ts";

export type WalletName = "wallet" | "fantasyWallet";

type BalanceChange = {
  user: User;
  /** "wallet" is the sportsbook's wallet. */
  wallet: WalletName;
  /** Cash by default. "free" is the promotional currency. */
  balance?: keyof CentsByBalance;
  /** In cents. Negative if the money leaves the wallet. */
  cents: number;
  /** "deposit", "entry", "bet won". */
  kind: string;
  /** The id of the transaction, entry or bet. */
  reference: string;
};

/**
 * The only function that moves money. It changes the wallet and writes the ledger. Throws if the balance is too low.
 */
export function changeBalance({ user, wallet, balance = "real", cents, kind, reference }: BalanceChange) {
  if (!Number.isSafeInteger(cents)) throw new Error(`${cents} is not a whole number of cents.`);
  const left = user[wallet][balance] + cents;
  if (cents < 0 && left < 0) refuse(400, "insufficient_funds", "There is not enough money in the wallet.");
  user[wallet][balance] = left;
  ledger.add({ at: clock.now(), userId: user.id, kind, balanceName: `${wallet}.${balance}`, cents, reference });
}

/** Charges a stake to the cash and then to the bonus money. Returns both parts for a later refund. */
export function chargeStake({ user, wallet, cents, kind, reference }: Omit<BalanceChange, "balance">) {
  const real = Math.min(cents, user[wallet].real);
  const bonus = cents - real;
  if (bonus > user[wallet].bonus) refuse(400, "insufficient_funds", "There is not enough money in the wallet.");
  if (real) changeBalance({ user, wallet, cents: -real, kind, reference });
  if (bonus) changeBalance({ user, wallet, balance: "bonus", cents: -bonus, kind, reference });
  return { real, bonus };
}

/** Returns the amount in cents that the user's limits still allow, or Infinity without limits. */
export const getRemainingLimit = (user: User, spending: Spending, isRelevant = (_: Limit) => true) =>
  Math.min(
    Number.POSITIVE_INFINITY,
    ...user.limits
      .filter((limit) => limitKinds[limit.type].appliesTo.includes(spending) && limit.amount > 0 && isRelevant(limit))
      .map((limit) => limit.amount - getUsedAmount(user, limit)),
  );

const day = 86_400_000;
const periodLengths = { DAY: day, WEEK: 7 * day, MONTH: 30 * day };

/** What all users have spent. New limits also count what was spent before. */
export const spentAmounts: { at: number; userId: string; spending: Spending; cents: number }[] = [];
runNowAndOnReset(() => {
  // The user "limited" has deposited $20 today.
  const deposit = { at: clock.now(), userId: "1006", spending: "deposit", cents: 2_000 } as const;
  spentAmounts.splice(0, spentAmounts.length, deposit);
});

/** Returns how much of a limit the user has used in the last day, week or month, in cents. */
export function getUsedAmount({ id }: User, { type, duration }: Limit) {
  const start = duration ? clock.now() - periodLengths[duration] : Number.POSITIVE_INFINITY;
  const spent = spentAmounts
    .filter(({ at, userId, spending }) => userId === id && at > start && limitKinds[type].appliesTo.includes(spending))
    .reduce((sum, { cents }) => sum + cents, 0);
  return Math.max(0, spent); // refunds of earlier stakes can exceed the stakes
}

/** Counts an amount towards the user's limits. Refunds are negative. */
export function countTowardsLimits({ id: userId }: User, spending: Spending, cents: number) {
  spentAmounts.push({ at: clock.now(), userId, spending, cents });
}

/**
 * Rounds half up as in decimal: 50 cents at odds of 1.15 pay 58, although the binary product is slightly below 57.5.
 */
export const wholeCents = (cents: number) => Math.round(Number(cents.toPrecision(15)));

export const toCents = (dollars: number) => wholeCents(dollars * 100);
export const toAmountText = (cents: number) => (cents / 100).toFixed(2);

const describeWallet = ({ real, bonus, free }: CentsByBalance) => ({
  total: toAmountText(real + bonus),
  real_amount: toAmountText(real),
  bonus_amount: toAmountText(bonus),
  free_amount: toAmountText(free),
  real_currency: "USD",
});

/** Returns both wallets as the account service sends them. */
export const describeWallets = ({ wallet, fantasyWallet }: User) => ({
  wallet: describeWallet(wallet),
  fantasy_wallet: { ...describeWallet(fantasyWallet), next_top_up: 0 },
});
