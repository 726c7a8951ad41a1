import { useEffect, useEffectEvent, useState } from "react";
import { interpolate, useAnimatedStyle, useSharedValue, withDelay, withTiming } from "react-native-reanimated";
import { isAndroid } from "../../../device/platform/platform";
import { SEARCH_BAR_PADDING } from "../SearchField";

const FADE_IN_DURATION = 300;
const FADE_IN_TABS_DELAY = 400;
const FADE_IN_TABS_DURATION = 200;
const FADE_OUT_DURATION = 300;
/** Android closes the keyboard first. */
const FADE_OUT_DELAY = isAndroid ? 100 : 0;

export const CANCEL_BUTTON_WIDTH = 78;

/**
 * Animates the search in over the lobby. Its bar starts where the lobby's bar is, `startsBelow` points under its final
 * position, and `leave` animates it back.
 */
export function useSearchTransition(startsBelow: number, onLeft: () => void) {
  const [phase, setPhase] = useState<"entering" | "open" | "leaving">("entering");
  const isLeaving = phase === "leaving";
  const shown = useSharedValue(0);
  const tabsShown = useSharedValue(0);

  useEffect(() => {
    shown.set(withTiming(1, { duration: FADE_IN_DURATION }));
    tabsShown.set(withDelay(FADE_IN_TABS_DELAY, withTiming(1, { duration: FADE_IN_TABS_DURATION })));
    const open = () => setPhase((current) => (current === "entering" ? "open" : current));
    const end = setTimeout(open, FADE_IN_TABS_DELAY + FADE_IN_TABS_DURATION);
    return () => clearTimeout(end);
  }, [shown, tabsShown]);

  const endLeaving = useEffectEvent(onLeft);
  useEffect(() => {
    if (!isLeaving) return;
    const fadeOut = withDelay(FADE_OUT_DELAY, withTiming(0, { duration: FADE_OUT_DURATION }));
    shown.set(fadeOut);
    tabsShown.set(fadeOut);
    const end = setTimeout(() => endLeaving(), FADE_OUT_DELAY + FADE_OUT_DURATION);
    return () => clearTimeout(end);
  }, [isLeaving, shown, tabsShown]);

  return {
    phase,
    leave: () => setPhase("leaving"),
    groundStyle: useAnimatedStyle(() => ({ opacity: shown.get() })),
    contentStyle: useAnimatedStyle(() => ({
      transform: [{ translateY: interpolate(shown.get(), [0, 1], [startsBelow, 0]) }],
    })),
    fieldStyle: useAnimatedStyle(() => ({
      marginRight: interpolate(shown.get(), [0, 1], [SEARCH_BAR_PADDING, CANCEL_BUTTON_WIDTH]),
    })),
    cancelStyle: useAnimatedStyle(() => ({
      opacity: shown.get(),
      transform: [{ translateX: interpolate(shown.get(), [0, 1], [50, 0]) }],
    })),
    tabsStyle: useAnimatedStyle(() => ({ opacity: tabsShown.get() })),
  };
}
