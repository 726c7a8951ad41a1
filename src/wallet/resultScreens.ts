import { loadScreen } from "../frame/navigation/routes";

// The screens that show the outcome of a payment. Their code is loaded before the money moves, so that it can't fail to load afterwards.

export const successfulDepositScreen = loadScreen(() => import("./deposit/result/SuccessfulDeposit"));
export const failedDepositScreen = loadScreen(() => import("./deposit/result/FailedDeposit"));

export const successfulWithdrawalScreen = loadScreen(() => import("./withdrawal/result/SuccessfulWithdrawal"));
export const failedWithdrawalScreen = loadScreen(() => import("./withdrawal/result/FailedWithdrawal"));
export const failedMultipleWithdrawalScreen = loadScreen(() => import("./withdrawal/result/FailedMultipleWithdrawal"));
