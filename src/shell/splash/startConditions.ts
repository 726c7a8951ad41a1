import { isWeb } from "../../device/platform/platform";
import { getPageLocation } from "../../foundation/config/settings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";

/** Whether a browser starts the app at the splash screen. Any other path opens its own screen. */
export const opensAtSplash = () => getPageLocation()?.pathname === "/";

/** Returns the state that the user has chosen before. Phones detect the state at every start. */
export function getChosenState() {
  const { jurisdiction, jurisdictionSource } = useJurisdictionStore.getState();
  return isWeb && jurisdictionSource === "manual" ? jurisdiction : undefined;
}
