import { planned } from "../../frame/navigation/planned";
import type { RouteScreen } from "../../frame/navigation/routes";

export const successfulDepositScreen: RouteScreen = planned("Deposit made");
export const failedDepositScreen: RouteScreen = planned("Deposit failed");
