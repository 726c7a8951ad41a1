import { loadScreen } from "../../frame/navigation/routes";

export const successfulDepositScreen = loadScreen(() => import("./SuccessfulDeposit"));
export const failedDepositScreen = loadScreen(() => import("./FailedDeposit"));
