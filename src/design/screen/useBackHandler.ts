import { useEffect, useEffectEvent } from "react";
import { backButton } from "../../device/backButton/backButton";

/** Hears Android's back button while the caller is mounted. A handler that answers true has dealt with the press. */
export function useBackHandler(handler: () => boolean) {
  const press = useEffectEvent(handler);
  useEffect(() => backButton.onPress(() => press()), []);
}
