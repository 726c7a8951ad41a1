import { CommonActions, type NavigationState, type PartialState } from "@react-navigation/native";
import { frameRoutes, type SuccessModalParams } from "../frame/frameRoutes";
import { navigationRef } from "../frame/navigation/navigationRef";
import type { RouteName } from "../frame/navigation/routes";

/** Whether a success can be shown. Ask before a change is sent: afterwards the screen's code may be out of reach. */
export async function canShowSuccess() {
  try {
    await frameRoutes.SuccessModal.screen.fetch?.();
    return true;
  } catch {
    return false;
  }
}

/** Shows a success in place of the steps that led to it: no way back leads behind the code again. */
export const showSuccess = (firstStep: RouteName, params: SuccessModalParams) =>
  navigationRef.dispatch(({ routes }) => {
    const place = routes.findIndex(({ name }) => name === firstStep);
    const below = (place < 0 ? routes : routes.slice(0, place)) as PartialState<NavigationState>["routes"];
    return CommonActions.reset({ index: below.length, routes: [...below, { name: "SuccessModal", params }] });
  });
