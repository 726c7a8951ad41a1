import type { UserConfigSchema, WalletSchema } from "../../src/foundation/responses/account.ts";
import type { UserLimitsSchema } from "../../src/foundation/responses/limits.ts";
import type {
  CardsSchema,
  DepositOptionsSchema,
  WithdrawalMethodsSchema,
} from "../../src/foundation/responses/payments.ts";
import type { TransactionDetailsSchema, TransactionsSchema } from "../../src/foundation/responses/transactions.ts";
import type { Infer } from "../../src/foundation/rest/schema.ts";

// One sample of each record that the account and wallet service sends, as in `sportsbook/records.ts`.

type UserConfig = Infer<typeof UserConfigSchema>["data"]["config"];
type Wallet = Infer<typeof WalletSchema>;
type UserLimit = Infer<typeof UserLimitsSchema>["data"][number];
type Card = Infer<typeof CardsSchema>["data"][number];
type DepositOption = Infer<typeof DepositOptionsSchema>["data"][number];
type WithdrawalMethod = Infer<typeof WithdrawalMethodsSchema>["data"][number];
type Transaction = Infer<typeof TransactionsSchema>["data"]["transactions"]["data"][number];
type TransactionDetails = Infer<typeof TransactionDetailsSchema>["data"];

/** An account that is verified and has paid in. */
export const aUserConfig = (changes: Partial<UserConfig> = {}): UserConfig => ({
  USER_KYC: true,
  HAS_USER_DEPOSITED: true,
  FAILED_KYC_COUNT: 0,
  CAN_WITHDRAW: true,
  IS_BIOMETRIC_ENABLED: false,
  GLOBAL_USER_ID: "1001",
  USER_DUE_DILIGENCE: null,
  USER_DUE_DILIGENCE_REASON: null,
  IDPV_ALLOWED_IN_KYC: true,
  ...changes,
});

/** A wallet without money. */
export const aWallet = (changes: Partial<Wallet> = {}): Wallet => ({
  total: "0",
  real_amount: "0",
  bonus_amount: "0",
  free_amount: "0",
  real_currency: "USD",
  ...changes,
});

/** A limit of $100 a day on wagers, of which nothing is used. */
export const aLimit = (changes: Partial<UserLimit> = {}): UserLimit => ({
  type: "WAGER",
  duration: "DAY",
  amount: 100,
  new_amount: null,
  current_state: 0,
  limit_goes_live_at: 0,
  ...changes,
});

export const aCard = (changes: Partial<Card> = {}): Card => ({
  payment_type_id: "1",
  is_removable: true,
  is_expired: false,
  card_brand: "VI",
  last4_digits: "1234",
  closed_loop_remain: 0,
  ...changes,
});

/** A way to pay in at least $10. */
export const aDepositOption = (changes: Partial<DepositOption> = {}): DepositOption => ({
  type: "paysafe",
  name: "Debit card",
  min: 10,
  accountId: "1001",
  ...changes,
});

export const aWithdrawalMethod = (changes: Partial<WithdrawalMethod> = {}): WithdrawalMethod => ({
  type: "paysafe",
  payment_type_id: "1",
  closed_loop_remain: 0,
  ...changes,
});

/** A deposit of $25 that has arrived. */
export const aTransaction = (changes: Partial<Transaction> = {}): Transaction => ({
  user_wallet_id: "1",
  action: "deposit",
  status: "PAYMENT_CONFIRMED",
  amount: 25,
  created_at: Date.UTC(2024, 2, 5, 21, 7),
  ...changes,
});

export const aTransactionInDetail = (changes: Partial<TransactionDetails> = {}): TransactionDetails => ({
  transaction_id: "T-1",
  action: "deposit",
  status: "PAYMENT_CONFIRMED",
  amount: 25,
  to: "Kivo Wallet",
  initiated: Date.UTC(2024, 2, 5, 21, 7),
  ...changes,
});
