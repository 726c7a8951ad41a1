import { loadScreen } from "../frame/navigation/routes";

export const successfulDepositScreen = loadScreen(() => import("./deposit/result/SuccessfulDeposit"));
export const failedDepositScreen = loadScreen(() => import("./deposit/result/FailedDeposit"));

export const successfulWithdrawalScreen = loadScreen(() => import("./withdrawal/result/SuccessfulWithdrawal"));
export const failedWithdrawalScreen = loadScreen(() => import("./withdrawal/result/FailedWithdrawal"));
export const failedMultipleWithdrawalScreen = loadScreen(() => import("./withdrawal/result/FailedMultipleWithdrawal"));
