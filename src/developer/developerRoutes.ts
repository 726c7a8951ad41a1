import { loadScreen, route } from "../frame/navigation/routes";

export const developerRoutes = {
  /** Opens itself for staff alone. */
  DeveloperScreen: route({ screen: loadScreen(() => import("./DeveloperScreen")) }),
};
