import { CommonActions, type NavigationState, type PartialState } from "@react-navigation/native";
import { frameRoutes, type SuccessModalParams } from "../frame/frameRoutes";
import { navigationRef } from "../frame/navigation/navigationRef";
import type { RouteName } from "../frame/navigation/routes";

/**
 * Loads the code of the success message, and returns whether that worked. Call it before sending a change, because
 * afterwards loading might fail.
 */
export async function preloadSuccessScreen() {
  try {
    await frameRoutes.SuccessModal.screen.fetch?.();
    return true;
  } catch {
    return false;
  }
}

/**
 * Replaces the screens of a change, from `firstStep` on, with its success message. The user can't go back to the screens that
 * asked for the confirmation code.
 */
export const replaceStepsWithSuccess = ({
  firstStep,
  message,
}: {
  firstStep: RouteName;
  message: SuccessModalParams;
}) =>
  navigationRef.dispatch(({ routes }) => {
    const firstStepIndex = routes.map(({ name }) => name).lastIndexOf(firstStep);
    const routesBelow = (
      firstStepIndex < 0 ? routes : routes.slice(0, firstStepIndex)
    ) as PartialState<NavigationState>["routes"];
    return CommonActions.reset({
      index: routesBelow.length,
      routes: [...routesBelow, { name: "SuccessModal", params: message }],
    });
  });
