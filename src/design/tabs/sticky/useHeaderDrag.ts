import { useMemo } from "react";
import { Gesture } from "react-native-gesture-handler";
import { cancelAnimation, type SharedValue, useSharedValue, withClamp, withDecay } from "react-native-reanimated";
import { isIos } from "../../../device/platform/platform";

/** In milliseconds: a finger that rested this long before it lifts doesn't fling the list. */
const REST_MS = 60;

type Values = {
  scrollY: SharedValue<number>;
  currentFocusedTabHeight: SharedValue<number>;
  panValue: SharedValue<number>;
  isAnimatingPanHandler: SharedValue<boolean>;
};

/** Dragging the header scrolls the focused list, and flings it on release. */
export function useHeaderDrag({ scrollY, currentFocusedTabHeight, panValue, isAnimatingPanHandler }: Values) {
  const prevPanValue = useSharedValue(0);
  const movedAt = useSharedValue(0);
  return useMemo(
    () =>
      Gesture.Pan()
        .activeOffsetY([-8, 8])
        .failOffsetX([-12, 12])
        .onBegin(() => cancelAnimation(panValue))
        .onStart(({ translationY }) => {
          prevPanValue.value = Math.min(-scrollY.value, 0) - translationY;
        })
        .onUpdate(({ translationY }) => {
          const furthest = -currentFocusedTabHeight.value;
          isAnimatingPanHandler.value = true;
          panValue.value = Math.min(Math.max(prevPanValue.value + translationY, furthest), 0);
          movedAt.value = Date.now();
        })
        .onEnd(({ velocityY }, success) => {
          if (!success) {
            isAnimatingPanHandler.value = false;
            return;
          }
          const fling = {
            velocity: Date.now() - movedAt.value > REST_MS ? 0 : velocityY,
            deceleration: 0.999,
            clamp: [-currentFocusedTabHeight.value, 0] as [number, number],
          };
          const end = () => {
            "worklet";
            isAnimatingPanHandler.value = false;
          };
          panValue.value = isIos
            ? withClamp(
                { max: 0 },
                withDecay({ ...fling, velocityFactor: 0.5, rubberBandEffect: true, rubberBandFactor: 0.8 }, end),
              )
            : withDecay(fling, end);
        }),
    [scrollY, currentFocusedTabHeight, panValue, isAnimatingPanHandler, prevPanValue, movedAt],
  );
}
