import type * as account from "../../src/foundation/responses/account.ts";
import type * as bets from "../../src/foundation/responses/bets.ts";
import type * as events from "../../src/foundation/responses/events.ts";
import type * as limits from "../../src/foundation/responses/limits.ts";
import type * as markets from "../../src/foundation/responses/markets.ts";
import type * as payments from "../../src/foundation/responses/payments.ts";
import type * as transactions from "../../src/foundation/responses/transactions.ts";
import type * as verification from "../../src/foundation/responses/verification.ts";
import type { InferInput, Schema } from "../../src/foundation/rest/schema.ts";
import { accountResponses } from "../contract/account.ts";
import { limitsResponses } from "../contract/limits.ts";
import { sportsbookResponses } from "../contract/sportsbook.ts";
import { walletResponses } from "../contract/wallet.ts";
import type { ServiceResponse } from "./service.ts";

type RequiredByApp = {
  "GET /user/state": InferInput<typeof account.DetectedStateSchema>;
  "GET /auth/user/config": InferInput<typeof account.UserConfigSchema>;
  "GET /auth/user/user-information": InferInput<typeof account.UserInfoSchema>;
  "GET /auth/user/settings": InferInput<typeof account.UserSettingsSchema>;
  "GET /auth/wallet/balances": InferInput<typeof account.BalancesSchema>;

  "POST /auth/user/verify-code": InferInput<typeof verification.VerifiedCodeSchema>;
  "POST /auth/user/update-password": InferInput<typeof verification.PasswordUpdateSchema>;
  "POST /auth/user/prove-kyc": InferInput<typeof verification.ProvedKycSchema>;
  "POST /auth/user/check-id-comply": InferInput<typeof verification.IdentityCheckSchema>;
  "GET /auth/user/id-comply/applicant-id": InferInput<typeof verification.ApplicantSchema>;
  "POST /auth/user/id-comply/document-scan": InferInput<typeof verification.ScanPageSchema>;
  "GET /auth/user/id-comply/document-scan": InferInput<typeof verification.ScanStatusSchema>;
  "POST /auth/user/trustly/kyc": InferInput<typeof verification.BankVerificationSchema>;

  "GET /auth/user-limits": InferInput<typeof limits.UserLimitsSchema>;
  "GET /auth/user-limits/confirmations": InferInput<typeof limits.ConfirmationsSchema>;
  "GET /auth/person-limits/history": InferInput<typeof limits.LimitsHistorySchema>;
  "GET /auth/user-risk-limits": InferInput<typeof limits.StateLimitsSchema>;

  "GET /promo-codes": InferInput<typeof payments.PromoCodesSchema>;
  "GET /auth/wallet/deposit/options": InferInput<typeof payments.DepositOptionsSchema>;
  "GET /auth/wallet/deposit/fraud-risk": InferInput<typeof payments.FraudRiskSchema>;
  "POST /auth/wallet/deposit": InferInput<typeof payments.DepositSchema>;
  "POST /auth/wallet/reject-deposit": InferInput<typeof payments.RejectedDepositSchema>;
  "GET /auth/wallet/withdrawal/methods": InferInput<typeof payments.WithdrawalMethodsSchema>;
  "POST /auth/wallet/withdraw": InferInput<typeof payments.WithdrawalSchema>;
  "GET /auth/wallet/removable-cards": InferInput<typeof payments.CardsSchema>;
  "GET /auth/wallet/transaction-activity": InferInput<typeof transactions.TransactionsSchema>;
  "GET /auth/wallet/transaction/:id": InferInput<typeof transactions.TransactionDetailsSchema>;
  "GET /auth/wallet/year-end-statement": InferInput<typeof transactions.StatementSchema>;

  "GET /events/:id": InferInput<typeof events.OneEventSchema>;
  "GET /events": InferInput<typeof events.EventsSchema>;
  "GET /events/featured": InferInput<typeof events.EventsSchema>;
  "GET /leagues": InferInput<typeof events.LeaguesSchema>;
  "GET /leagues/:id": InferInput<typeof events.OneLeagueSchema>;
  "GET /events/:id/markets/:categoryId": InferInput<typeof markets.MarketGroupsSchema>;
  "GET /leagues/:id/markets/:categoryId": InferInput<typeof markets.MarketGroupsSchema>;
  "GET /events/featured-bets": InferInput<typeof bets.FeaturedBetsSchema>;
  "POST /bet-builder": InferInput<typeof bets.SgpOddsSchema>;
  "GET /auth/bet-stake-limit": InferInput<typeof bets.StakeLimitSchema>;
  "POST /auth/bet": InferInput<typeof bets.PlacedBetIdsSchema>;
  "GET /auth/bets": InferInput<typeof bets.BetsSchema>;
  "GET /auth/bet/:id": InferInput<typeof bets.OneBetSchema>;
  "POST /auth/cash-out-amount": InferInput<typeof bets.CashOutOffersSchema>;
};

/** What the service promises to send. The compiler reports anything that the app requires beyond it. */
export const responses = {
  ...accountResponses,
  ...limitsResponses,
  ...walletResponses,
  ...sportsbookResponses,
} satisfies { [Request in keyof RequiredByApp]: Schema<RequiredByApp[Request]> };

/** The type of each response's body. */
export type Responses = { [Request in keyof typeof responses]: InferInput<(typeof responses)[Request]> };

export type ResponseTo<Request extends keyof Responses> = ServiceResponse<Responses[Request]>;
