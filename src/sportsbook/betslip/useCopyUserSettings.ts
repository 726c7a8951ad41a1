import { useEffect } from "react";
import { useAuthUserSettings } from "../../session/account/userSettings";
import { useSbkBetSlipStore } from "./betSlipStore";

/** Tells the slip which changed odds it may take without asking, also while a change of the settings is on its way. */
export function useCopyUserSettings() {
  const { data: settings } = useAuthUserSettings();
  useEffect(() => {
    if (settings) useSbkBetSlipStore.getState().actions.updateUserSettings(settings);
  }, [settings]);
  return settings;
}
