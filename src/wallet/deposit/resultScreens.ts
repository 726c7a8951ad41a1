import { loadScreen } from "../../frame/navigation/routes";

export const successfulDepositScreen = loadScreen(() => import("./result/SuccessfulDeposit"));
export const failedDepositScreen = loadScreen(() => import("./result/FailedDeposit"));
