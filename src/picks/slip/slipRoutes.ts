import { PlannedScreen } from "../../frame/navigation/PlannedScreen";
import { defineRoutes } from "../../frame/navigation/routes";
import { transitions } from "../../frame/navigation/transitions";

type Play = { gameMode?: string; gameType?: string };

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      FantasyPickSlip: { shouldOpenLineupModal?: boolean } | undefined;
      EntryInputAmount: Play | undefined;
      QuickAmountSheetScreen: Play | undefined;
      EditQuickAmounts: undefined;
      SubmitEntry: { amount: number; onInvalidProjectionsFound?: () => void };
    }
  }
}

export const slipRoutes = defineRoutes({
  FantasyPickSlip: {
    screen: PlannedScreen,
    options: transitions.slideUpFull,
    link: "picks/fantasy-pick-slip",
  },
  EntryInputAmount: {
    screen: PlannedScreen,
    options: transitions.slideUp,
    link: "picks/entry-amount",
  },
  QuickAmountSheetScreen: {
    screen: PlannedScreen,
    options: transitions.sheetOverlay,
    isOnPhonesOnly: true,
  },
  EditQuickAmounts: { screen: PlannedScreen, link: "picks/edit-quick-amounts" },
  SubmitEntry: { screen: PlannedScreen, options: transitions.slideUpOnIos, link: "picks/submit-entry" },
});
