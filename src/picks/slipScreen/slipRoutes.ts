import { loadScreen, route } from "../../frame/navigation/routes";
import { transitions } from "../../frame/navigation/transitions";

type GameModeParams = { gameMode?: string; gameType?: string };

export const slipRoutes = {
  FantasyPickSlip: route<{ shouldOpenLineupModal?: boolean } | undefined>({
    access: "guests and users",
    screen: loadScreen(() => import("./FantasyPickSlip")),
    options: transitions.slideUpFullHeight,
    link: "picks/fantasy-pick-slip",
    tracksOwnScreenViews: true,
  }),
  EntryInputAmount: route<GameModeParams | undefined>({
    access: "guests and users",
    screen: loadScreen(() => import("../amounts/EntryInputAmount")),
    options: transitions.slideUp,
    link: {
      path: "picks/entry-amount",
      params: { gameMode: "text", gameType: "text" },
      stringify: { gameMode: String, gameType: String },
    },
  }),
  QuickAmountSheetScreen: route<GameModeParams | undefined>({
    access: "guests and users",
    screen: loadScreen(() => import("../amounts/QuickAmountSheetScreen")),
    options: transitions.sheetOverlay,
    isOnPhonesOnly: true,
    isClosedToLinks: true,
  }),
  EditQuickAmounts: route({
    access: "guests and users",
    screen: loadScreen(() => import("../amounts/EditQuickAmounts")),
    link: "picks/edit-quick-amounts",
  }),
};
