import type { MaterialTopTabBarProps } from "@react-navigation/material-top-tabs";
import { CommonActions } from "@react-navigation/native";
import { useEffect, useEffectEvent } from "react";

/** In pages: a page that is closer to its place than this, and moves less in a frame, counts as settled. */
const NEAR = 0.02;

/**
 * Focuses the tab that a swipe leads to as soon as it looks settled. The pager for browsers waits until its spring
 * rests to a thousandth of a point, which takes a second.
 */
export function useSettledTab({ state, navigation, position }: MaterialTopTabBarProps) {
  const focus = useEffectEvent((index: number) => {
    const route = state.routes[index];
    if (!route || index === state.index) return;
    navigation.dispatch({ ...CommonActions.navigate(route.name, route.params), target: state.key });
  });
  useEffect(() => {
    let last = Number.NaN;
    // Nothing is reported before the page has moved: an animation to a tab that was focused otherwise also starts at
    // rest.
    let hasMoved = false;
    const listener = position.addListener(({ value }: { value: number }) => {
      const nearest = Math.round(value);
      if (Math.abs(value - nearest) >= NEAR) hasMoved = true;
      else if (hasMoved && Math.abs(value - last) < NEAR) {
        hasMoved = false;
        focus(nearest);
      }
      last = value;
    });
    return () => position.removeListener(listener);
  }, [position]);
}
