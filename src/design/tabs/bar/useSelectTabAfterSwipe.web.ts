import type { MaterialTopTabBarProps } from "@react-navigation/material-top-tabs";
import { CommonActions } from "@react-navigation/native";
import { useEffect, useEffectEvent } from "react";

/**
 * A page counts as settled when it is closer than this to its final position, and has moved less than this since the
 * last frame. Measured in widths of a page.
 */
const SETTLED_DISTANCE = 0.02;

/**
 * Selects the tab that a swipe leads to as soon as it looks settled. The pager for browsers waits until its spring
 * rests to a thousandth of a point, which takes a second.
 */
export function useSelectTabAfterSwipe({ state, navigation, position }: MaterialTopTabBarProps) {
  const focus = useEffectEvent((index: number) => {
    const route = state.routes[index];
    if (!route || index === state.index) return;
    navigation.dispatch({ ...CommonActions.navigate(route.name, route.params), target: state.key });
  });
  useEffect(() => {
    let previousValue = Number.NaN;
    // Skips the start of an animation, where the page is still close to its old position and hardly moves.
    let hasMoved = false;
    const listener = position.addListener(({ value }: { value: number }) => {
      const nearestIndex = Math.round(value);
      if (Math.abs(value - nearestIndex) >= SETTLED_DISTANCE) hasMoved = true;
      else if (hasMoved && Math.abs(value - previousValue) < SETTLED_DISTANCE) {
        hasMoved = false;
        focus(nearestIndex);
      }
      previousValue = value;
    });
    return () => position.removeListener(listener);
  }, [position]);
}
