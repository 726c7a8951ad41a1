/*
 * Joins the contract's response schemas into one map, and has the compiler compare them with the
 * schemas by which the app reads the responses. The app's schemas are imported as types only, so
 * they are erased and cost nothing at run time. `satisfies` checks the map without changing its
 * type: a request that `RequiredByApp` lists but the map lacks is a compile error, while further
 * requests from the spread maps are accepted. If two maps share a key, the later spread wins. The
 * handlers' types are then derived from the contract's schemas, not from the app's.
 */
import type * as account from "../../src/foundation/answers/account.ts";
import type * as bets from "../../src/foundation/answers/bets.ts";
import type * as events from "../../src/foundation/answers/events.ts";
import type * as limits from "../../src/foundation/answers/limits.ts";
import type * as markets from "../../src/foundation/answers/markets.ts";
import type * as payments from "../../src/foundation/answers/payments.ts";
import type * as transactions from "../../src/foundation/answers/transactions.ts";
import type * as verification from "../../src/foundation/answers/verification.ts";
import type { Sent, Shape } from "../../src/foundation/rest/shape.ts";
import { account as accountAnswers } from "../contract/account.ts";
import { limits as limitsAnswers } from "../contract/limits.ts";
import { sportsbook } from "../contract/sportsbook.ts";
import { walletAnswers } from "../contract/wallet.ts";
import type { Answer } from "./service.ts";

/** The fields that the app requires in these responses. Of all other responses, it reads only the status. */
type RequiredByApp = {
  "GET /user/state": Sent<typeof account.FoundStateSchema>;
  "GET /auth/user/config": Sent<typeof account.UserConfigSchema>;
  "GET /auth/user/user-information": Sent<typeof account.UserInfoSchema>;
  "GET /auth/user/settings": Sent<typeof account.UserSettingsSchema>;
  "GET /auth/wallet/balances": Sent<typeof account.BalancesSchema>;

  "POST /auth/user/verify-code": Sent<typeof verification.CheckedCodeSchema>;
  "POST /auth/user/update-password": Sent<typeof verification.UpdateSchema>;
  "POST /auth/user/prove-kyc": Sent<typeof verification.ProvedKycSchema>;
  "POST /auth/user/check-id-comply": Sent<typeof verification.CheckSchema>;
  "GET /auth/user/id-comply/applicant-id": Sent<typeof verification.ApplicantSchema>;
  "POST /auth/user/id-comply/document-scan": Sent<typeof verification.ScanPageSchema>;
  "GET /auth/user/id-comply/document-scan": Sent<typeof verification.ScanStatusSchema>;
  "POST /auth/user/trustly/kyc": Sent<typeof verification.BankVerificationSchema>;

  "GET /auth/user-limits": Sent<typeof limits.UserLimitsSchema>;
  "GET /auth/user-limits/confirmations": Sent<typeof limits.ConfirmationsSchema>;
  "GET /auth/person-limits/history": Sent<typeof limits.LimitsHistorySchema>;
  "GET /auth/user-risk-limits": Sent<typeof limits.StateLimitsSchema>;

  "GET /promo-codes": Sent<typeof payments.PromoCodesSchema>;
  "GET /auth/wallet/deposit/options": Sent<typeof payments.DepositOptionsSchema>;
  "GET /auth/wallet/deposit/fraud-risk": Sent<typeof payments.FraudRiskSchema>;
  "POST /auth/wallet/deposit": Sent<typeof payments.DepositSchema>;
  "POST /auth/wallet/reject-deposit": Sent<typeof payments.RejectionSchema>;
  "GET /auth/wallet/withdrawal/methods": Sent<typeof payments.WithdrawalMethodsSchema>;
  "POST /auth/wallet/withdraw": Sent<typeof payments.WithdrawalSchema>;
  "GET /auth/wallet/removable-cards": Sent<typeof payments.CardsSchema>;
  "GET /auth/wallet/transaction-activity": Sent<typeof transactions.TransactionsSchema>;
  "GET /auth/wallet/transaction/:id": Sent<typeof transactions.TransactionDetailsSchema>;
  "GET /auth/wallet/year-end-statement": Sent<typeof transactions.StatementSchema>;

  "GET /events/:id": Sent<typeof events.OneEventSchema>;
  "GET /events": Sent<typeof events.EventsSchema>;
  "GET /events/featured": Sent<typeof events.EventsSchema>;
  "GET /leagues": Sent<typeof events.LeaguesSchema>;
  "GET /leagues/:id": Sent<typeof events.OneLeagueSchema>;
  "GET /events/:id/markets/:categoryId": Sent<typeof markets.MarketGroupsSchema>;
  "GET /leagues/:id/markets/:categoryId": Sent<typeof markets.MarketGroupsSchema>;
  "GET /events/featured-bets": Sent<typeof bets.FeaturedBetsSchema>;
  "POST /bet-builder": Sent<typeof bets.SgpOddsSchema>;
  "GET /auth/bet-stake-limit": Sent<typeof bets.StakeLimitSchema>;
  "POST /auth/bet": Sent<typeof bets.PlacedSchema>;
  "GET /auth/bets": Sent<typeof bets.BetsSchema>;
  "GET /auth/bet/:id": Sent<typeof bets.OneBetSchema>;
  "POST /auth/cash-out-amount": Sent<typeof bets.CashOutOffersSchema>;
};

/** What the service promises to send. The compiler reports anything that the app requires beyond it. */
export const answers = {
  ...accountAnswers,
  ...limitsAnswers,
  ...walletAnswers,
  ...sportsbook,
} satisfies { [Request in keyof RequiredByApp]: Shape<RequiredByApp[Request]> };

/** The type that each handler must return. */
export type Answers = { [Request in keyof typeof answers]: Sent<(typeof answers)[Request]> };

/**
 * The return type for the handler of one request. `AnswerTo<"GET /auth/bets">` looks up that key
 * in `Answers`, which gives the body that the contract's schema describes, and wraps it in the
 * service's `Answer`. A key that isn't in `answers` doesn't compile, so a misspelt path is noticed
 * at once. Because the body follows the contract, a handler must also supply contract fields that
 * the app doesn't require, and a changed schema shows up as type errors in its handlers. Pass a
 * single key: a union of keys gives a union of bodies, which no longer tells which body belongs to
 * which request.
 */
export type AnswerTo<Request extends keyof Answers> = Answer<Answers[Request]>;
