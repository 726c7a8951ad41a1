import { useMemo } from "react";
import { Easing, ReduceMotion, useReducedMotion } from "react-native-reanimated";
import type { SheetAnimation } from "./types";

export const SHEET_ANIMATION_MS = 150;

const base = { duration: SHEET_ANIMATION_MS, easing: Easing.ease };

/** How a sheet moves. Left out for reduced motion, its movement would also leave out that the sheet appears. */
export function useBottomSheetAnimationConfigsReducedMotionWorkaround(animation?: SheetAnimation): SheetAnimation {
  const isReduced = useReducedMotion();
  return useMemo(
    () => animation ?? (isReduced ? { ...base, reduceMotion: ReduceMotion.Never } : base),
    [animation, isReduced],
  );
}
