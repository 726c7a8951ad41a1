import { CommonActions, type NavigationState, StackActions } from "@react-navigation/native";
import type { Navigation } from "./homeNavigation";
import type { RouteName, Routes } from "./routes";

/** Puts a screen in the place of the calling one, which nobody may come back to, also where another one covers it. */
export const replaceScreen = <Name extends RouteName>({ dispatch }: Navigation, name: Name, params: Routes[Name]) =>
  dispatch((state) => ({ ...StackActions.replace(name, params), target: state.key }));

/** Leads back to a screen that is open already, else puts it in the place of the calling one. */
export const popToScreen = ({ dispatch }: Navigation, name: RouteName) =>
  dispatch((state) => ({ ...StackActions.popTo(name), target: state.key }));

/**
 * Keeps only these routes. In a browser's history they take the place of the page in front, and those before it stay: the
 * kit goes back only within a stack, and another key makes this another one.
 */
export const replacePage = (state: NavigationState, routes: NavigationState["routes"]) =>
  CommonActions.reset({ ...state, key: `${state.key}+`, index: routes.length - 1, routes });
