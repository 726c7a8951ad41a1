import { PlannedScreen } from "../frame/navigation/PlannedScreen";
import { defineRoutes } from "../frame/navigation/routes";

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      DeveloperScreen: undefined;
    }
  }
}

export const developerRoutes = defineRoutes({ DeveloperScreen: { screen: PlannedScreen } });
