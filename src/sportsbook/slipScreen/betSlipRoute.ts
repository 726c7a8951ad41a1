import type { NavigatorScreenParams } from "@react-navigation/native";
import { loadScreen, route } from "../../frame/navigation/routes";
import { transitions } from "../../frame/navigation/transitions";
import type { BetSlipTabs } from "./useBetInRoute";

export const betSlipRoute = route<NavigatorScreenParams<BetSlipTabs> | undefined>({
  screen: loadScreen(() => import("./BetSlipScreen")),
  options: transitions.slideUp,
});
