import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from "react";
import { AccessibilityInfo, Animated, StyleSheet, useWindowDimensions, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { nativeDriverValue as useNativeDriver } from "../../device/platform/platform";
import { useOnceRead } from "../../foundation/effects/useOnceRead";
import { CheckMarkIcon } from "../icons/CheckMarkIcon";
import { ToastWarningIcon } from "../icons/ToastWarningIcon";
import { Text } from "../primitives/Text";
import { Touchable } from "../primitives/Touchable";
import { measureBars } from "../screen/BottomBar";
import { common } from "../tokens/common";
import { designSystem } from "../tokens/designSystem";
import type { ToastOptions } from "./alerts/toasts";

const { colors, zIndex } = designSystem;

/** How far out it starts, and how it comes to rest. */
const ENTERS_FROM = 100;
const ABOVE_BAR = 8;
const entrance = { damping: 15, stiffness: 120, mass: 1, useNativeDriver };
const exit = { duration: 300, useNativeDriver };

type Props = ToastOptions & {
  isLeaving?: boolean;
  /** It has moved out of sight. */
  onLeft?: () => void;
};

/** A line that floats over the screen. It moves with React Native alone, as the first screen may show one. */
export function Toast({
  message,
  toastType,
  position,
  positionY = 46,
  onPress,
  onRead,
  isLeaving = false,
  onLeft,
}: Props) {
  const { top } = useSafeAreaInsets();
  const { height } = useWindowDimensions();
  const outwards = position === "top" ? -1 : 1;
  const offset = useRef(new Animated.Value(outwards * ENTERS_FROM)).current;

  const [lowest, setLowest] = useState(0);
  useLayoutEffect(() => {
    const measure = () => measureBars((bar) => setLowest((before) => Math.max(before, bar + ABOVE_BAR)));
    measure();
    // Another screen may come in under it.
    const measuring = setInterval(measure, 200);
    return () => clearInterval(measuring);
  }, []);

  const move = useEffectEvent(() => {
    if (isLeaving) {
      const leaving = Animated.timing(offset, { ...exit, toValue: (outwards * height) / 2 });
      leaving.start(({ finished }) => finished && onLeft?.());
    } else Animated.spring(offset, { ...entrance, toValue: 0 }).start();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: it moves when it comes and when it leaves
  useEffect(() => move(), [isLeaving]);

  useOnceRead(isLeaving || !onRead ? undefined : message, () => onRead?.());

  // Browsers read out by themselves what comes into the toasts' place.
  useEffect(() => AccessibilityInfo.announceForAccessibility(message), [message]);

  return (
    <View style={[styles.place, position === "top" ? { top: top + 70 } : { bottom: Math.max(positionY, lowest) }]}>
      <Animated.View style={[styles.toast, { transform: [{ translateY: offset }] }]}>
        <Touchable role={onPress ? "button" : undefined} disabled={!onPress} onPress={onPress} style={styles.content}>
          {toastType === "warning" ? <ToastWarningIcon /> : <CheckMarkIcon color={colors.white} />}
          <Text variant="bodySmall" marginLeft="s8" flexShrink={1}>
            {message}
          </Text>
        </Touchable>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  place: {
    position: "absolute",
    left: 0,
    right: 0,
    alignItems: "center",
    paddingHorizontal: 16,
    zIndex: zIndex.zIndex100,
    ...common.pointerEventsBoxNone,
  },
  toast: {
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderRadius: 10,
    backgroundColor: colors.gray5,
    elevation: 4,
    boxShadow: "0px 4px 8px rgba(0, 0, 0, 0.1)",
  },
  content: { flexDirection: "row", alignItems: "center", justifyContent: "center" },
});
