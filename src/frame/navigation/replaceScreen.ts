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
 * Returns an action that keeps only these routes, and leaves earlier pages in the browser's history. When a stack gets
 * shorter, React Navigation goes back in that history, unless a new key makes it another stack.
 */
export const resetKeepingHistory = (state: NavigationState, routes: NavigationState["routes"]) =>
  CommonActions.reset({ ...state, key: `${state.key}+`, index: routes.length - 1, routes });
