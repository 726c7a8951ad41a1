import { CommonActions, type NavigationState, type PartialState } from "@react-navigation/native";
import { frameRoutes, type SuccessModalParams } from "../frame/frameRoutes";
import { navigationRef } from "../frame/navigation/navigationRef";
import type { RouteName } from "../frame/navigation/routes";

/**
 * Returns whether the success message can be shown. Ask before sending a change: afterwards the screen's code might
 * fail to load.
 */
export async function canShowSuccess() {
  try {
    await frameRoutes.SuccessModal.screen.fetch?.();
    return true;
  } catch {
    return false;
  }
}

/** Replaces the steps of a change with its success message. The user can't go back to the steps behind the code. */
export const showSuccess = (firstStep: RouteName, params: SuccessModalParams) =>
  navigationRef.dispatch(({ routes }) => {
    const place = routes.findIndex(({ name }) => name === firstStep);
    const below = (place < 0 ? routes : routes.slice(0, place)) as PartialState<NavigationState>["routes"];
    return CommonActions.reset({ index: below.length, routes: [...below, { name: "SuccessModal", params }] });
  });
