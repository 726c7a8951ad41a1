import type { NavigatorScreenParams } from "@react-navigation/native";
import { loadScreen, route } from "../../frame/navigation/routes";
import { transitions } from "../../frame/navigation/transitions";
import type { BetSlipTabParams } from "./useBetInRoute";

export const betSlipRoute = route<NavigatorScreenParams<BetSlipTabParams> | undefined>({
  screen: loadScreen(() => import("./BetSlipScreen")),
  options: transitions.slideUp,
});
