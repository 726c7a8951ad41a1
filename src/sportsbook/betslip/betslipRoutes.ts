import { planned } from "../../frame/navigation/planned";
import { loadScreen, route } from "../../frame/navigation/routes";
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
    screen: planned("One bet with its events"),
    options: transitions.slideUp,
  }),
  BetShareScreen: route<{ betId: string; bet?: PlacedBet }>({
    access: "users",
    screen: planned("Sharing a bet"),
    options: transitions.slideUp,
  }),
};

export const betslipTabs = { Bets: route({ access: "users", screen: planned("Your bets") }) };
