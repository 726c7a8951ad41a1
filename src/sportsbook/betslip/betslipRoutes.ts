import { planned } from "../../frame/navigation/PlannedScreen";
import { defineRoutes } from "../../frame/navigation/routes";
import { transitions } from "../../frame/navigation/transitions";

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      BetSlipModal: undefined;
      SbkBetScreen: { betId: string; bet?: unknown };
      BetShareScreen: { betId: string; bet?: unknown };
    }
  }
}

export const betslipRoutes = defineRoutes({
  BetSlipModal: { screen: planned("BetSlipModal"), options: transitions.slideUp },
  SbkBetScreen: { screen: planned("SbkBetScreen"), options: transitions.slideUp },
  BetShareScreen: { screen: planned("BetShareScreen"), options: transitions.slideUp },
});
