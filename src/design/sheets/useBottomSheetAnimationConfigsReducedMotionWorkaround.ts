import { useMemo } from "react";
import { Easing, ReduceMotion, useReducedMotion } from "react-native-reanimated";
import type { SheetAnimation } from "./types";

export const SHEET_ANIMATION_MS = 150;

const defaultAnimation = { duration: SHEET_ANIMATION_MS, easing: Easing.ease };

/**
 * Returns a sheet's animation. The default one also runs if the user prefers reduced motion: if Bottom Sheet skipped
 * it, the sheet wouldn't appear.
 */
export function useBottomSheetAnimationConfigsReducedMotionWorkaround(animation?: SheetAnimation): SheetAnimation {
  const isReduced = useReducedMotion();
  return useMemo(
    () => animation ?? (isReduced ? { ...defaultAnimation, reduceMotion: ReduceMotion.Never } : defaultAnimation),
    [animation, isReduced],
  );
}
