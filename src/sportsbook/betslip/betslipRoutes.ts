import { PlannedScreen } from "../../frame/navigation/PlannedScreen";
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
  BetSlipModal: { screen: PlannedScreen, options: transitions.slideUp },
  SbkBetScreen: { screen: PlannedScreen, options: transitions.slideUp },
  BetShareScreen: { screen: PlannedScreen, options: transitions.slideUp },
});
