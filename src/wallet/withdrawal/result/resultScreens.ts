import { loadScreen } from "../../../frame/navigation/routes";

export const successfulWithdrawalScreen = loadScreen(() => import("./SuccessfulWithdrawal"));
export const failedWithdrawalScreen = loadScreen(() => import("./FailedWithdrawal"));
export const failedMultipleWithdrawalScreen = loadScreen(() => import("./FailedMultipleWithdrawal"));
