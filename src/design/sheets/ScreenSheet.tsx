import { type PropsWithChildren, useEffect, useMemo } from "react";
import { StyleSheet, View } from "react-native";
import { Gesture, GestureDetector } from "react-native-gesture-handler";
import Animated, {
  Easing,
  ReduceMotion,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from "react-native-reanimated";
import { scheduleOnRN } from "react-native-worklets";
import { useInert } from "../screen/focus";
import { common } from "../tokens/common";
import { designSystem, SEPARATOR_HEIGHT } from "../tokens/designSystem";
import { ModalPullDownIndicator } from "./Handle";
import { SHEET_ANIMATION_MS } from "./useBottomSheetAnimationConfigsReducedMotionWorkaround";
import { useClosingKeys } from "./useClosingKeys";

type Props = PropsWithChildren<{
  isOpen: boolean;
  /** Called after a drag, the back button or Escape. */
  close: () => void;
  /** The distance from the screen's lower edge. */
  bottom: number;
  /** Set at every frame to the visible height of the sheet, so that other elements can move with it. */
  visibleHeight: SharedValue<number>;
}>;

/** Like other sheets, it also slides for users who prefer reduced motion. */
const animation = { duration: SHEET_ANIMATION_MS, easing: Easing.ease, reduceMotion: ReduceMotion.Never };

/**
 * A sheet inside a screen. The rest of the screen stays usable while it is open, and its content stays mounted while it
 * is closed. It imports Reanimated, so it is only for screens that load later.
 */
export function ScreenSheet({ isOpen, close, bottom, visibleHeight, children }: Props) {
  const height = useSharedValue(0);
  useEffect(() => {
    visibleHeight.set(withTiming(isOpen ? height.get() : 0, animation));
  }, [isOpen, height, visibleHeight]);

  useClosingKeys(isOpen ? close : undefined);

  const drag = useMemo(
    () =>
      Gesture.Pan()
        .activeOffsetY([-10, 10])
        .onUpdate(({ translationY }) => {
          const draggedDown = Math.min(Math.max(translationY, 0), height.get());
          visibleHeight.set(height.get() - draggedDown);
        })
        .onEnd(({ translationY, velocityY }) => {
          const shouldClose = translationY > height.get() / 3 || velocityY > 800;
          visibleHeight.set(withTiming(shouldClose ? 0 : height.get(), animation));
          if (shouldClose) scheduleOnRN(close);
        }),
    [visibleHeight, height, close],
  );
  const sheetMovement = useAnimatedStyle(() => ({ transform: [{ translateY: height.get() - visibleHeight.get() }] }));
  const inertProps = useInert(!isOpen);
  return (
    <View style={[styles.window, { bottom }]}>
      <Animated.View
        {...inertProps}
        onLayout={({ nativeEvent }) => {
          height.set(nativeEvent.layout.height);
          if (isOpen) visibleHeight.set(nativeEvent.layout.height);
        }}
        style={[styles.sheet, !isOpen && common.pointerEventsNone, sheetMovement]}
      >
        <GestureDetector gesture={drag}>
          <View style={styles.handle}>
            <ModalPullDownIndicator color={designSystem.colors.gray4} />
          </View>
        </GestureDetector>
        {children}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  window: {
    ...common.pointerEventsBoxNone,
    position: "absolute",
    left: 0,
    right: 0,
    overflow: "hidden",
    zIndex: designSystem.zIndex.zIndex1,
  },
  sheet: {
    backgroundColor: designSystem.colors.gray6,
    borderTopWidth: SEPARATOR_HEIGHT,
    borderTopColor: designSystem.colors.gray5,
  },
  handle: { paddingVertical: 10 },
});
