import { useMutation } from "@tanstack/react-query";
import { BankVerificationSchema } from "../../foundation/answers/verification";
import { logger } from "../../foundation/logging/logger";
import { moveMoney } from "../../foundation/money/moveMoney";
import type { Found, Movement, Noticed, OutcomeNotice } from "../../foundation/money/types";
import { isRefusal } from "../../foundation/rest/errors";
import { path } from "../../foundation/rest/fields";
import { morvaneWallet } from "../../foundation/rest/morvane";
import type { Shaped } from "../../foundation/rest/shape";
import { read } from "../../foundation/storage/storage";
import { isUserBlockedError } from "../../frame/blockedAccount";
import { frameRoutes } from "../../frame/frameRoutes";
import { renewAuthUserConfig } from "../../session/account/userConfig";
import { type PaymentWallet, walletOf } from "../../session/wallet/paymentWallet";
import { noteFirstDeposit } from "../deposit/firstDepositNote";
import { findPayments } from "../history/findPayments";
import { isFailedTransaction } from "../history/transactionActivity";
import { PaymentMethodTypes } from "../methods/paymentMethodTypes";
import { successfulDepositScreen } from "../resultScreens";

/** How a bank's verification ended, within the status that its page leads back with. */
export const TrustlyStatus = { TRANSACTION: "trustly_transaction", CANCEL: "trustly_cancel" } as const;

/** What the screen of the bank's page stores for the return, which may find the app started anew. */
export const trustlyKeys = {
  /** The provider's id of what the user has agreed to. */
  transactionId: "trustlyTransactionId",
  /** In dollars, as the user chose it: "25.00". */
  amount: "trustlyAmount",
  /** The wallet that the bank pays into. */
  wallet: "trustlyWallet",
  /** False as the page opens, and true once the return has been told about. */
  isProcessed: "hasProcessedTrustlyKyc",
} as const;

export const LOG_TAG = "[TRUSTLY KYC]";

/** The wallet that the bank was opened for. A former build has kept none. */
export const readBankWallet = async () => (await read<PaymentWallet>(trustlyKeys.wallet)) ?? walletOf();

type Verification = Shaped<typeof BankVerificationSchema>;

export type TrustlyOutcome = {
  isVerified: boolean;
  hasDeposited: boolean;
  /** The account was blocked meanwhile. */
  isBlocked: boolean;
  /** For the message that shows it. */
  notice: OutcomeNotice;
};

type Request = { wallet: PaymentWallet; transactionId: string; amount: string; currency?: string };

async function send({ wallet, transactionId, amount, currency = "USD" }: Request): Promise<Verification> {
  try {
    const json = { transaction_id: transactionId, amount, currency };
    return await morvaneWallet(wallet).post(path`/auth/user/trustly/kyc`, BankVerificationSchema, { json });
  } catch (error) {
    if (isRefusal(error)) logger.warn(LOG_TAG, { ...error, message: error.message });
    throw error;
  }
}

/** What has come of a request whose answer was lost. Only a verified user can have paid. */
async function find({ wallet, amount }: Request): Promise<Found<Verification>[]> {
  const { data } = await renewAuthUserConfig();
  if (!data.config.USER_KYC) return [];
  const type = PaymentMethodTypes.Trustly;
  const payments = await findPayments({ action: "deposit", amount: Number(amount), type, wallet });
  const verified = { effect: { verification_success: true }, age: 0 };
  return [
    verified,
    ...payments.map(({ effect: { status }, age }) => ({
      effect: { verification_success: true, deposit_status: isFailedTransaction(status) ? "failed" : "success" },
      age,
    })),
  ];
}

/** How the service is asked to verify, and how to learn what has come of it. */
export const verificationMovement = (request: Request): Movement<Verification> => ({
  intent: ["bank verification", request.transactionId, request.amount],
  send: () => send(request),
  find: () => find(request),
  judge: ({ verification_success, deposit_status }) =>
    verification_success === true && deposit_status === "success" ? "done" : "refused",
});

/** Without them, money would move and the user would read of an error. */
const outcomeScreens = () => [successfulDepositScreen, frameRoutes.SuccessModal.screen, frameRoutes.ErrorModal.screen];

export const outcomeOf = (end: Noticed<Verification>): TrustlyOutcome => ({
  isVerified: "effects" in end && end.effects.some(({ verification_success }) => verification_success === true),
  hasDeposited: end.is === "done",
  isBlocked: "refusal" in end && isUserBlockedError(end.refusal),
  notice: end.notice,
});

/**
 * Has the service verify the user by what the bank says, and pay in the first deposit with it. Fails when nobody can tell
 * whether it has: another try is still the same deposit.
 */
async function triggerTrustlyKyc(request: Request) {
  await Promise.all([noteFirstDeposit(), ...outcomeScreens().map(({ fetch }) => fetch?.())]);
  const end = await moveMoney(verificationMovement(request));
  if (end.is === "unknown" || end.is === "missing") throw new Error("The bank's verification has no answer");
  return outcomeOf(end);
}

export const useTrustlyKyc = () => useMutation({ mutationFn: triggerTrustlyKyc });
