import { useIsFocused } from "@react-navigation/native";
import { useEffect, useEffectEvent } from "react";
import { backButton } from "../../device/backButton/backButton";

/**
 * Has the back button of phones and browsers close what lies above all screens. The newest caller comes first; another `level`
 * makes it the newest again.
 */
export function useOverlayBackHandler(close: (() => void) | undefined, level = 0) {
  const press = useEffectEvent(() => close?.());
  const isOpen = close !== undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: another level listens anew
  useEffect(() => (isOpen ? backButton.onPress(() => press()) : undefined), [isOpen, level]);
}

/**
 * Has the back button close what is open on the calling screen. Without `close` it leads back as ever. While another screen
 * covers the caller's, it lets go: once frozen, it couldn't.
 */
export const useBackHandler = (close: (() => void) | undefined) =>
  useOverlayBackHandler(useIsFocused() ? close : undefined);
