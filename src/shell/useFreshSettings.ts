import { useAppResumeEffect } from "../foundation/effects/resumeEffects";
import { useJurisdictionStore } from "../session/state/jurisdictionStore";

const refetchSettings = () => void useJurisdictionStore.getState().actions.refetchAndUpdateSettings();

/** Asks on every return to the app what the state allows now. */
export const useFreshSettings = () => useAppResumeEffect(refetchSettings);
