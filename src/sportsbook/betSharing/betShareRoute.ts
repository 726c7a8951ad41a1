import { loadScreen, route } from "../../frame/navigation/routes";
import { transitions } from "../../frame/navigation/transitions";
import type { PlacedBet } from "../betslip/placedBets";

export const betShareRoute = route<{ betId: string; bet?: PlacedBet }>({
  screen: loadScreen(() => import("./BetShareScreen")),
  options: transitions.slideUp,
});
