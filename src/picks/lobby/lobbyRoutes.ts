import { PlannedScreen } from "../../frame/navigation/PlannedScreen";
import { defineRoutes } from "../../frame/navigation/routes";
import { transitions } from "../../frame/navigation/transitions";

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      SearchScreen: { searchBarPosition?: number } | undefined;
    }
  }
}

export const lobbyRoutes = defineRoutes({
  SearchScreen: { screen: PlannedScreen, options: transitions.searchOverlay },
});
