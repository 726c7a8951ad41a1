/*
 * Drives the search's way in and out with two shared values, one for the bar and background and
 * one for the tabs. React state holds the phase, and timers as long as the animations move it on,
 * so durations and timers must change together. The phase goes from entering to open to leaving,
 * or straight from entering to leaving.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { interpolate, useAnimatedStyle, useSharedValue, withDelay, withTiming } from "react-native-reanimated";
import { isAndroid } from "../../../device/platform/platform";
import { SEARCH_BAR_PADDING } from "../searchFieldStyle";

const FADE_IN_DURATION = 300;
const FADE_IN_TABS_DELAY = 400;
const FADE_IN_TABS_DURATION = 200;
const FADE_OUT_DURATION = 300;
/** Android closes the keyboard first. */
const FADE_OUT_DELAY = isAndroid ? 100 : 0;

export const CANCEL_BUTTON_WIDTH = 78;

/**
 * Animates the search in over the lobby. Its bar starts where the lobby's bar is, `startDistance` points below its final
 * position. `leave` animates it back, and then calls `onHidden`.
 */
export function useSearchTransition(startDistance: number, onHidden: () => void) {
  const [phase, setPhase] = useState<"entering" | "open" | "leaving">("entering");
  const isLeaving = phase === "leaving";
  /** From 0, the lobby's bar, to 1, the open search. */
  const progress = useSharedValue(0);
  const tabsOpacity = useSharedValue(0);

  useEffect(() => {
    progress.set(withTiming(1, { duration: FADE_IN_DURATION }));
    tabsOpacity.set(withDelay(FADE_IN_TABS_DELAY, withTiming(1, { duration: FADE_IN_TABS_DURATION })));
    // If `leave` was called during the way in, this timer still fires, and must not turn "leaving"
    // back into "open".
    const finishEntering = () => setPhase((current) => (current === "entering" ? "open" : current));
    // Fires at 400 + 200 = 600 ms, when the tabs are opaque. The bar has arrived at 300 ms.
    const timer = setTimeout(finishEntering, FADE_IN_TABS_DELAY + FADE_IN_TABS_DURATION);
    return () => clearTimeout(timer);
  }, [progress, tabsOpacity]);

  // Lets the timer call the latest `onHidden` without making it a dependency, which would restart
  // the fade on a new callback.
  const handleHidden = useEffectEvent(onHidden);
  useEffect(() => {
    if (!isLeaving) return;
    const fadeOut = withDelay(FADE_OUT_DELAY, withTiming(0, { duration: FADE_OUT_DURATION }));
    // Replaces an animation that may still run, so an early exit starts from the current position.
    progress.set(fadeOut);
    tabsOpacity.set(fadeOut);
    // 300 ms after leaving, or 100 + 300 = 400 ms on Android.
    const timer = setTimeout(() => handleHidden(), FADE_OUT_DELAY + FADE_OUT_DURATION);
    return () => clearTimeout(timer);
  }, [isLeaving, progress, tabsOpacity]);

  return {
    phase,
    leave: () => setPhase("leaving"),
    backgroundStyle: useAnimatedStyle(() => ({ opacity: progress.get() })),
    contentStyle: useAnimatedStyle(() => ({
      transform: [{ translateY: interpolate(progress.get(), [0, 1], [startDistance, 0]) }],
    })),
    fieldStyle: useAnimatedStyle(() => ({
      marginRight: interpolate(progress.get(), [0, 1], [SEARCH_BAR_PADDING, CANCEL_BUTTON_WIDTH]),
    })),
    cancelStyle: useAnimatedStyle(() => ({
      opacity: progress.get(),
      transform: [{ translateX: interpolate(progress.get(), [0, 1], [50, 0]) }],
    })),
    tabsStyle: useAnimatedStyle(() => ({ opacity: tabsOpacity.get() })),
  };
}
