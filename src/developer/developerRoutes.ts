import { loadScreen, route } from "../frame/navigation/routes";

export const developerRoutes = {
  /** The screen redirects everybody but staff. */
  DeveloperScreen: route({ screen: loadScreen(() => import("./DeveloperScreen")) }),
};
