import { CommonActions, type NavigationState, StackActions } from "@react-navigation/native";
import type { Navigation } from "./homeNavigation";
import type { RouteName, Routes } from "./routes";

/** Replaces the calling screen, so that the user can't return to it. Also works while another screen covers it. */
export const replaceScreen = <Name extends RouteName>({ dispatch }: Navigation, name: Name, params: Routes[Name]) =>
  dispatch((state) => ({ ...StackActions.replace(name, params), target: state.key }));

/** Returns to a screen that is already open, or else replaces the calling one with it. */
export const popToScreen = ({ dispatch }: Navigation, name: RouteName) =>
  dispatch((state) => ({ ...StackActions.popTo(name), target: state.key }));

/**
 * Keeps only these routes. In a browser's history they replace the current page, and earlier pages stay. The new key
 * makes it another stack, because React Navigation only goes back in the browser's history within the same stack.
 */
export const resetKeepingHistory = (state: NavigationState, routes: NavigationState["routes"]) =>
  CommonActions.reset({ ...state, key: `${state.key}+`, index: routes.length - 1, routes });
