import type { MaterialTopTabBarProps } from "@react-navigation/material-top-tabs";
import { CommonActions } from "@react-navigation/native";
import { useEffect, useEffectEvent } from "react";

/** A page counts as settled once it is closer than this to its final position and moves less per frame, in pages. */
const SETTLED_DISTANCE = 0.02;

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
    // Skips the start of an animation, where the page is still close to its old position and hardly moves.
    let hasMoved = false;
    const listener = position.addListener(({ value }: { value: number }) => {
      const nearest = Math.round(value);
      if (Math.abs(value - nearest) >= SETTLED_DISTANCE) hasMoved = true;
      else if (hasMoved && Math.abs(value - last) < SETTLED_DISTANCE) {
        hasMoved = false;
        focus(nearest);
      }
      last = value;
    });
    return () => position.removeListener(listener);
  }, [position]);
}
