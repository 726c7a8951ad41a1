import { PlannedScreen } from "../../frame/navigation/PlannedScreen";
import { defineRoutes } from "../../frame/navigation/routes";
import { transitions } from "../../frame/navigation/transitions";

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      EntryScreen: { id: string };
      CancelEntry: { entryId: string; events?: unknown };
      EntryShare: { id: string };
    }
  }
}

export const entriesRoutes = defineRoutes({
  EntryScreen: {
    screen: PlannedScreen,
    options: transitions.slideUp,
    link: { path: "picks/entry", parse: { id: String } },
  },
  CancelEntry: { screen: PlannedScreen, options: transitions.slideUpOnIos, link: "picks/cancel-entry" },
  EntryShare: {
    screen: PlannedScreen,
    options: transitions.slideUp,
    link: { path: "picks/entry-share", parse: { id: String } },
  },
});
