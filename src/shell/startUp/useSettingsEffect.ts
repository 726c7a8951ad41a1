import { useNavigation, useRoute } from "@react-navigation/native";
import { useEffect, useEffectEvent } from "react";
import { useAppResumeEffect } from "../../foundation/effects/resumeEffects";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";

/**
 * Runs the effect when the home starts and whenever the state's settings change, even while other screens cover the home. The
 * effect can ask whether the home is still open.
 */
export function useSettingsEffect(effect: (isHomeOpen: () => boolean) => void) {
  const navigation = useNavigation();
  const { key } = useRoute();
  const runEffect = useEffectEvent(effect);

  useEffect(() => {
    const isHomeOpen = () => navigation.getState()?.routes.some((route) => route.key === key) ?? false;
    runEffect(isHomeOpen);
    // Subscribes to the store itself, because a covered home doesn't render and its selectors wouldn't run.
    return useJurisdictionStore.subscribe(({ jurisdictionSettings }, previous) => {
      // A switch of the product closes this home, which may still hear of the new product's settings.
      if (jurisdictionSettings !== previous.jurisdictionSettings && isHomeOpen()) runEffect(isHomeOpen);
    });
  }, [navigation, key]);
}

const refetchSettings = () => void useJurisdictionStore.getState().actions.refetchAndUpdateSettings();

export const useRefetchSettingsOnResume = () => useAppResumeEffect(refetchSettings);
