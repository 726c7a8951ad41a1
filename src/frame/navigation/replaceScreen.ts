import { StackActions } from "@react-navigation/native";
import type { Navigation } from "./homeNavigation";
import type { RouteName, Routes } from "./routes";

/** Puts a screen in the place of the calling one, which nobody may come back to, also where another one covers it. */
export const replaceScreen = <Name extends RouteName>({ dispatch }: Navigation, name: Name, params: Routes[Name]) =>
  dispatch((state) => ({ ...StackActions.replace(name, params), target: state.key }));

/** Leads back to a screen that is open already, else puts it in the place of the calling one. */
export const popToScreen = ({ dispatch }: Navigation, name: RouteName) =>
  dispatch((state) => ({ ...StackActions.popTo(name), target: state.key }));
