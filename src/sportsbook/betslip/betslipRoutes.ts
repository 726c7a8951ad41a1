import { loadScreen, route } from "../../frame/navigation/routes";
import { stack } from "../../frame/navigation/stack";
import { transitions } from "../../frame/navigation/transitions";
import { betScreen, betShareScreen } from "./betScreens";
import type { PlacedBet } from "./placedBets";

export const betslipRoutes = {
  BetSlipModal: route({
    access: "users",
    screen: loadScreen(() => import("../slipScreen/BetSlipScreen")),
    options: transitions.slideUp,
  }),
  SbkBetScreen: route<{ betId: string; bet?: PlacedBet }>({
    access: "users",
    screen: betScreen,
    options: transitions.slideUp,
  }),
  BetShareScreen: route<{ betId: string; bet?: PlacedBet }>({
    access: "users",
    screen: betShareScreen,
    options: transitions.slideUp,
  }),
};

const betsStackRoutes = {
  BetsScreen: route({ access: "users", screen: loadScreen(() => import("../bets/BetsScreen")) }),
};

export const betslipTabs = { Bets: stack(betsStackRoutes) };
