import { useNavigation, useRoute } from "@react-navigation/native";
import { useEffect, useEffectEvent } from "react";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";

/**
 * Runs the check when the home starts and with every new set of settings, also while other screens cover the home. The
 * check may ask whether the home is still open.
 */
export function useSettingsCheck(check: (isHomeOpen: () => boolean) => void) {
  const navigation = useNavigation();
  const { key } = useRoute();
  const run = useEffectEvent(check);

  useEffect(() => {
    const isHomeOpen = () => navigation.getState()?.routes.some((route) => route.key === key) ?? false;
    run(isHomeOpen);
    // The store itself tells: a covered home isn't drawn, so its selectors would stay silent.
    return useJurisdictionStore.subscribe(({ jurisdictionSettings }, before) => {
      // One that has just been left still hears of the product that comes after it.
      if (jurisdictionSettings !== before.jurisdictionSettings && isHomeOpen()) run(isHomeOpen);
    });
  }, [navigation, key]);
}
