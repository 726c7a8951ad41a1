import { loadScreen, route } from "../../frame/navigation/routes";
import { transitions } from "../../frame/navigation/transitions";

export const betSlipRoute = route({
  screen: loadScreen(() => import("./BetSlipScreen")),
  options: transitions.slideUp,
});
