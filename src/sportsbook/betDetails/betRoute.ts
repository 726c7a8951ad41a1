import { loadScreen, route } from "../../frame/navigation/routes";
import { transitions } from "../../frame/navigation/transitions";
import type { PlacedBet } from "../betslip/placedBets";

export const betRoute = route<{ betId: string; bet?: PlacedBet }>({
  screen: loadScreen(() => import("./BetScreen")),
  options: transitions.slideUp,
  link: { path: "sbk/bet/:betId", isWebOnly: true },
});
