import { loadScreen, route } from "../../frame/navigation/routes";
import { stack } from "../../frame/navigation/stack";
import { transitions } from "../../frame/navigation/transitions";
import type { PlacedBet } from "./placedBets";

export const betslipRoutes = {
  BetSlipModal: route({
    access: "users",
    screen: loadScreen(() => import("../slipScreen/BetSlipScreen")),
    options: transitions.slideUp,
  }),
  SbkBetScreen: route<{ betId: string; bet?: PlacedBet }>({
    access: "users",
    screen: loadScreen(() => import("../betDetails/BetScreen")),
    options: transitions.slideUp,
  }),
  BetShareScreen: route<{ betId: string; bet?: PlacedBet }>({
    access: "users",
    screen: loadScreen(() => import("../betSharing/BetShareScreen")),
    options: transitions.slideUp,
  }),
};

const betsStackRoutes = {
  BetsScreen: route({ access: "users", screen: loadScreen(() => import("../bets/BetsScreen")) }),
};

export const betslipTabs = { Bets: stack(betsStackRoutes) };
