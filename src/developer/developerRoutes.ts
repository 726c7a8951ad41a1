import { loadScreen, route } from "../frame/navigation/routes";

export const developerRoutes = {
  /** The screen redirects users who aren't staff. */
  DeveloperScreen: route({ screen: loadScreen(() => import("./DeveloperScreen")) }),
};
