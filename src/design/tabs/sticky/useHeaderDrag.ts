import { useMemo } from "react";
import { Gesture } from "react-native-gesture-handler";
import { cancelAnimation, type SharedValue, useSharedValue, withClamp, withDecay } from "react-native-reanimated";
import { isIos } from "../../../device/platform/platform";

/** If the finger rests longer than this before it lifts, the list isn't flung. */
const MAX_PAUSE_MS = 60;

type Values = {
  scrollY: SharedValue<number>;
  /** How far the focused list can scroll. */
  maxScrollOffset: SharedValue<number>;
  /** The list's offset while the header is dragged, as a negative number. */
  panValue: SharedValue<number>;
  /** Whether a drag on the header, or the fling after it, is moving the list. */
  isAnimatingPanHandler: SharedValue<boolean>;
};

/** Dragging the header scrolls the focused list, and flings it on release. */
export function useHeaderDrag({ scrollY, maxScrollOffset, panValue, isAnimatingPanHandler }: Values) {
  /** `panValue` for the point where the finger touched the header. */
  const prevPanValue = useSharedValue(0);
  const movedAt = useSharedValue(0);
  return useMemo(
    () =>
      Gesture.Pan()
        // Only vertical drags: a horizontal one swipes to another tab.
        .activeOffsetY([-8, 8])
        .failOffsetX([-12, 12])
        .onBegin(() => cancelAnimation(panValue))
        .onStart(({ translationY }) => {
          // The finger has already moved this far when the drag is recognised. The list mustn't jump by it.
          prevPanValue.value = Math.min(-scrollY.value, 0) - translationY;
        })
        .onUpdate(({ translationY }) => {
          isAnimatingPanHandler.value = true;
          panValue.value = Math.min(Math.max(prevPanValue.value + translationY, -maxScrollOffset.value), 0);
          movedAt.value = Date.now();
        })
        .onEnd(({ velocityY }, success) => {
          if (!success) {
            isAnimatingPanHandler.value = false;
            return;
          }
          const fling = {
            velocity: Date.now() - movedAt.value > MAX_PAUSE_MS ? 0 : velocityY,
            deceleration: 0.999,
            clamp: [-maxScrollOffset.value, 0] as [number, number],
          };
          const onFlingEnd = () => {
            "worklet";
            isAnimatingPanHandler.value = false;
          };
          // On iOS a fling may bounce beyond the ends of `clamp`. `withClamp` prevents that at the top, where the header is.
          panValue.value = isIos
            ? withClamp(
                { max: 0 },
                withDecay({ ...fling, velocityFactor: 0.5, rubberBandEffect: true, rubberBandFactor: 0.8 }, onFlingEnd),
              )
            : withDecay(fling, onFlingEnd);
        }),
    [scrollY, maxScrollOffset, panValue, isAnimatingPanHandler, prevPanValue, movedAt],
  );
}
