import { BalancesSchema, type WalletSchema } from "../../foundation/answers/account";
import { path } from "../../foundation/rest/fields";
import { morvane } from "../../foundation/rest/morvane";
import type { Shaped } from "../../foundation/rest/shape";

/** One wallet as the account service sends it. */
export type Wallet = Shaped<typeof WalletSchema>;

export const getWalletBalances = () => morvane.get(path`/auth/wallet/balances`, BalancesSchema);
