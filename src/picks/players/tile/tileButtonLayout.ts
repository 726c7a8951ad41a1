import { useEffect, useRef, useState } from "react";
import { Animated, Easing } from "react-native";
import { Outcome } from "../../../foundation/graphql/enumerations";
import type { Projection } from "../../events/events";

export const GAP_WIDTH = 8;

/** Returns the widths that a button can have, in percent of the container, without the gap between the buttons. */
function getButtonWidths(containerWidth: number | undefined) {
  // Rough values until the container's width is known.
  if (!containerWidth) return { half: 50, oneThird: 30, twoThirds: 70 };
  const widthWithoutGap = ((containerWidth - GAP_WIDTH) / containerWidth) * 100;
  return { half: widthWithoutGap / 2, oneThird: widthWithoutGap / 3, twoThirds: (widthWithoutGap * 2) / 3 };
}

type ButtonOptions = { isAllowed: boolean; isOtherAllowed: boolean; hasSwapButton: boolean; containerWidth?: number };

/** Returns the width of More or Less, in percent of the container. */
function calculateTileButtonWidth({ isAllowed, isOtherAllowed, hasSwapButton, containerWidth }: ButtonOptions) {
  const { half, oneThird, twoThirds } = getButtonWidths(containerWidth);
  if (isAllowed && isOtherAllowed) return half;
  if (isAllowed) return hasSwapButton ? twoThirds : 100;
  // The swap button takes the slot of the outcome that can't be picked.
  return hasSwapButton ? oneThird : 0;
}

/** The place of a button. Its width is in percent of the container. */
type Slot = { width: number; isSwapButton: boolean };

/**
 * Divides the width between More and Less. If only one of them can be picked, it takes the whole width, or shares it
 * with a button that swaps to another projection with the same value.
 */
export function layOutTileButtons(
  allowedOutcomes: Projection["allowedOptions"] | undefined,
  /** The number of projections with the same value. */
  projectionCount: number,
  containerWidth?: number,
): Record<Outcome, Slot> {
  const isMoreAllowed = !!allowedOutcomes?.some(({ outcome }) => outcome === Outcome.More);
  const isLessAllowed = !!allowedOutcomes?.some(({ outcome }) => outcome === Outcome.Less);
  const hasSwapButton = isMoreAllowed !== isLessAllowed && projectionCount > 1;
  const getSlot = (isAllowed: boolean, isOtherAllowed: boolean): Slot => ({
    width: calculateTileButtonWidth({ isAllowed, isOtherAllowed, hasSwapButton, containerWidth }),
    isSwapButton: hasSwapButton && !isAllowed,
  });
  return {
    [Outcome.More]: getSlot(isMoreAllowed, isLessAllowed),
    [Outcome.Less]: getSlot(isLessAllowed, isMoreAllowed),
  };
}

const clamped = (inputRange: number[], outputRange: number[]) =>
  ({ inputRange, outputRange, extrapolate: "clamp" }) as const;

export type TileButtonAnimation = ReturnType<typeof createAnimation>;

/** Creates styles that follow `buttonWidth`, a slot's width in percent. The button fades in as its slot opens. */
function createAnimation(initialWidth: number) {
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
  const [animation] = useState(() => createAnimation(width));
  const targetWidth = useRef(width);
  useEffect(() => {
    if (targetWidth.current === width) return;
    targetWidth.current = width;
    const transition = Animated.timing(animation.buttonWidth, {
      toValue: width,
      duration: 200,
      easing: Easing.inOut(Easing.quad),
      useNativeDriver: false, // it can't animate widths
    });
    transition.start();
    return () => transition.stop();
  }, [animation, width]);
  return animation;
}
