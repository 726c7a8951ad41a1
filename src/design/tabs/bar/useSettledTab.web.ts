import type { MaterialTopTabBarProps } from "@react-navigation/material-top-tabs";
import { CommonActions } from "@react-navigation/native";
import { useEffect, useEffectEvent } from "react";

/** A page this near to its place, and moving no faster in a frame, is as good as there. */
const NEAR = 0.02;

/**
 * Focuses the tab that a swipe has led to as soon as it looks still. The kit's browser pager waits until its spring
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
    // The way to a tab that something else has focused begins still, too: there is nothing to say before it has moved.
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
