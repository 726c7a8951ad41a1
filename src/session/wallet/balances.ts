import { path } from "../../foundation/rest/fields";
import { morvane } from "../../foundation/rest/morvane";
import { number, optional, record, type Shaped, text } from "../../foundation/rest/shape";

/** One wallet as the account service sends it. Amounts are decimal texts, in dollars. */
export const WalletSchema = record({
  total: text,
  real_amount: text,
  bonus_amount: text,
  /** KivoBucks. */
  free_amount: text,
  real_currency: text,
  next_top_up: optional(number),
});
export type Wallet = Shaped<typeof WalletSchema>;

export const WalletBalanceSchema = record({
  /** The sportsbook's. */
  wallet: WalletSchema,
  fantasy_wallet: WalletSchema,
});

export const getWalletBalances = () => morvane.get(path`/auth/wallet/balances`, WalletBalanceSchema);
