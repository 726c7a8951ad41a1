import { planned } from "../frame/navigation/planned";
import { route } from "../frame/navigation/routes";

export const developerRoutes = {
  DeveloperScreen: route({ access: "users", screen: planned("Developer tools") }),
};
