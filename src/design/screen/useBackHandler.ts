import { useEffect, useEffectEvent } from "react";
import { backButton } from "../../device/backButton/backButton";

/**
 * Has the back button of phones and browsers close what is open. Without `close` it leads back as ever. The newest caller
 * comes first; another `level` makes it the newest again.
 */
export function useBackHandler(close: (() => void) | undefined, level = 0) {
  const press = useEffectEvent(() => close?.());
  const isOpen = close !== undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: another level listens anew
  useEffect(() => (isOpen ? backButton.onPress(() => press()) : undefined), [isOpen, level]);
}
