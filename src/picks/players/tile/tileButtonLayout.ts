import { useEffect, useRef, useState } from "react";
import { Animated, Easing } from "react-native";
import { Outcome } from "../../../foundation/graphql/enumerations";
import type { Projection } from "../../events/events";

export const GAP_WIDTH = 8;

/** Returns a slot's share of the tile's width, in percent. */
function calculateTileButtonWidth(
  isAllowed: boolean,
  isOtherAllowed: boolean,
  halfWidthPercent: number,
  hasSwap: boolean,
  hasOtherSwap: boolean,
  containerWidth?: number,
) {
  const thirds = (count: number) =>
    containerWidth ? (((containerWidth - GAP_WIDTH) * count) / 3) * (100 / containerWidth) : count === 1 ? 30 : 70;
  if (!isAllowed) return hasSwap ? thirds(1) : 0;
  if (isOtherAllowed) return halfWidthPercent;
  return hasOtherSwap ? thirds(2) : 100;
}

type Slot = { width: number; isSwapButton: boolean };

/**
 * Divides the width between More and Less. If only one side can be picked, it takes the whole width, or shares it with a
 * button that swaps to another line with the same value.
 */
export function layOutTileButtons(
  allowedOutcomes: Projection["allowedOptions"] | undefined,
  offeredCount: number,
  containerWidth?: number,
): Record<Outcome, Slot> {
  const isAllowed = (side: Outcome) => !!allowedOutcomes?.some(({ outcome }) => outcome === side);
  const [more, less] = [isAllowed(Outcome.More), isAllowed(Outcome.Less)];
  const half = containerWidth ? ((containerWidth - GAP_WIDTH) / 2) * (100 / containerWidth) : 50;
  const canSwap = more !== less && offeredCount > 1;
  const [moreSwaps, lessSwaps] = [canSwap && less, canSwap && more];
  return {
    [Outcome.More]: {
      width: calculateTileButtonWidth(more, less, half, moreSwaps, lessSwaps, containerWidth),
      isSwapButton: moreSwaps,
    },
    [Outcome.Less]: {
      width: calculateTileButtonWidth(less, more, half, lessSwaps, moreSwaps, containerWidth),
      isSwapButton: lessSwaps,
    },
  };
}

const clamped = (inputRange: number[], outputRange: number[]) =>
  ({ inputRange, outputRange, extrapolate: "clamp" }) as const;

function createAnimatedStyles(initialWidth: number) {
  const buttonWidth = new Animated.Value(initialWidth);
  return {
    buttonWidth,
    buttonStyle: {
      width: buttonWidth.interpolate({ inputRange: [0, 100], outputRange: ["0%", "100%"] }),
      opacity: buttonWidth.interpolate(clamped([0, 10, 25, 50], [0, 0, 1, 1])),
    },
    textStyle: { opacity: buttonWidth.interpolate(clamped([0, 30, 50], [0, 0, 1])) },
  };
}

/** Animates a slot to each new width, in percent. */
export function useTileButtonAnimation(width: number) {
  const [look] = useState(() => createAnimatedStyles(width));
  const reached = useRef(width);
  useEffect(() => {
    if (reached.current === width) return;
    reached.current = width;
    const animation = Animated.timing(look.buttonWidth, {
      toValue: width,
      duration: 200,
      easing: Easing.inOut(Easing.quad),
      useNativeDriver: false, // it can't animate widths
    });
    animation.start();
    return () => animation.stop();
  }, [look, width]);
  return look;
}
