import { loadScreen } from "../../frame/navigation/routes";

export const betScreen = loadScreen(() => import("../betDetails/BetScreen"));
export const betShareScreen = loadScreen(() => import("../betSharing/BetShareScreen"));
