import { isWeb } from "../../device/platform/platform";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";

/** The state that the user once chose by hand. Phones find the state anew at every start. */
export function getStoredChoice() {
  const { jurisdiction, jurisdictionSource } = useJurisdictionStore.getState();
  return isWeb && jurisdictionSource === "manual" ? jurisdiction : undefined;
}
