import { path } from "../../foundation/rest/fields";
import { morvane } from "../../foundation/rest/morvane";
import { number, optional, record, type Shaped, text } from "../../foundation/rest/shape";
import { watchUser } from "../../foundation/stores/userData";
import { user } from "../user/user";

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

const WalletBalanceSchema = record({
  /** The sportsbook's. */
  wallet: WalletSchema,
  fantasy_wallet: WalletSchema,
});
export type WalletBalances = Shaped<typeof WalletBalanceSchema>;

export const getWalletBalances = async () => WalletBalanceSchema(await morvane.get(path`/auth/wallet/balances`));

type LoadingStore = {
  getState: () => { walletLoading: boolean };
  setState: (change: { walletLoading: boolean }) => void;
};

/** Reads the balances for a store, which asks once at a time. Guests and lost sessions have none. */
export async function loadBalances(store: LoadingStore, take: (balances: WalletBalances) => void) {
  if (store.getState().walletLoading || user.guest || user.sessionHasExpired()) return;
  const isStillHere = watchUser();
  store.setState({ walletLoading: true });
  try {
    take(await getWalletBalances());
  } finally {
    // The next user's own request may be under way.
    if (isStillHere()) store.setState({ walletLoading: false });
  }
}
