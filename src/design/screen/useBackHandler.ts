import { useIsFocused } from "@react-navigation/native";
import { useEffect, useEffectEvent } from "react";
import { backButton } from "../../device/backButton/backButton";

/**
 * Lets the back button close an overlay that covers all screens. Of several open ones, it closes the one opened last. Change `level`
 * when an open overlay moves to the front: that counts as a new opening.
 */
export function useOverlayBackHandler(close: (() => void) | undefined, level = 0) {
  const press = useEffectEvent(() => close?.());
  const isOpen = close !== undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new level subscribes again
  useEffect(() => (isOpen ? backButton.onPress(() => press()) : undefined), [isOpen, level]);
}

/**
 * Lets the back button close what is open on the calling screen. Without `close` the button goes back as usual. It
 * unsubscribes as soon as another screen covers the caller's: once frozen, the screen couldn't unsubscribe any more.
 */
export const useBackHandler = (close: (() => void) | undefined) =>
  useOverlayBackHandler(useIsFocused() ? close : undefined);
