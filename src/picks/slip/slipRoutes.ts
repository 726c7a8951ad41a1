import { planned } from "../../frame/navigation/planned";
import { route } from "../../frame/navigation/routes";
import { transitions } from "../../frame/navigation/transitions";

type Play = { gameMode?: string; gameType?: string };

export const slipRoutes = {
  FantasyPickSlip: route<{ shouldOpenLineupModal?: boolean } | undefined>({
    access: "guests",
    screen: planned("The pick slip"),
    options: transitions.slideUpFull,
    link: "picks/fantasy-pick-slip",
    reportsOwnViews: true,
  }),
  EntryInputAmount: route<Play | undefined>({
    access: "guests",
    screen: planned("The entry amount"),
    options: transitions.slideUp,
    link: "picks/entry-amount",
  }),
  QuickAmountSheetScreen: route<Play | undefined>({
    access: "users",
    screen: planned("Quick amounts over the pick slip"),
    options: transitions.sheetOverlay,
    isOnPhonesOnly: true,
    isClosedToLinks: true,
  }),
  EditQuickAmounts: route({
    access: "users",
    screen: planned("Editing the quick amounts"),
    link: "picks/edit-quick-amounts",
  }),
  SubmitEntry: route<{ amount: number; onInvalidProjectionsFound?: () => void }>({
    access: "users",
    screen: planned("Submitting an entry"),
    options: transitions.slideUpOnIos,
    link: "picks/submit-entry",
    isClosedToLinks: true,
    reportsOwnViews: true,
  }),
};
