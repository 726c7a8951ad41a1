import { CommonActions, type NavigationState, StackActions } from "@react-navigation/native";
import type { Navigation } from "./homeNavigation";
import type { RouteName, Routes } from "./routes";

/**
 * Replaces the calling screen, so that the user can't return to it. Also works while another screen covers it: without a
 * `target`, React Navigation would replace the screen in front.
 */
export const replaceScreen = <Name extends RouteName>({ dispatch }: Navigation, name: Name, params: Routes[Name]) =>
  dispatch((state) => ({ ...StackActions.replace(name, params), target: state.key }));

/** Closes the calling screen, even while another one covers it. `goBack` would then close the one in front. */
export const closeScreen = ({ dispatch }: Pick<Navigation, "dispatch">) =>
  dispatch((state) => ({ ...StackActions.pop(), target: state.key }));

/** Returns to a screen that is already open, or else replaces the calling one with it. */
export const popToScreen = ({ dispatch }: Navigation, name: RouteName) =>
  dispatch((state) => ({ ...StackActions.popTo(name), target: state.key }));

/**
 * Returns an action that keeps only these routes. React Navigation goes back in the browser's history when a stack gets shorter,
 * and earlier pages would be lost. The new key makes it another stack, so that the history stays.
 */
export const resetKeepingHistory = (state: NavigationState, routes: NavigationState["routes"]) =>
  CommonActions.reset({ ...state, key: `${state.key}+`, index: routes.length - 1, routes });
