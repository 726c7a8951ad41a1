import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from "react";
import { AccessibilityInfo, Animated, StyleSheet, useWindowDimensions, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { createStore } from "zustand/vanilla";
import { nativeDriverValue } from "../../device/platform/platform";
import { useReadReceipt } from "../../foundation/effects/useReadReceipt";
import { CheckMarkIcon } from "../icons/CheckMarkIcon";
import type { IconProps } from "../icons/createIcon";
import { Text } from "../primitives/Text";
import { Touchable } from "../primitives/Touchable";
import { measureBars } from "../screen/BottomBar";
import { Path, Svg } from "../svg/svg";
import { common } from "../tokens/common";
import { designSystem } from "../tokens/designSystem";

export const toastTypes = { SUCCESS: "success", WARNING: "warning" } as const;
export const toastPositions = { TOP: "top", BOTTOM: "bottom" } as const;

export type ToastOptions = {
  message: string;
  toastType?: (typeof toastTypes)[keyof typeof toastTypes];
  position?: (typeof toastPositions)[keyof typeof toastPositions];
  /** The smallest distance of a toast at the bottom from the screen's edge. */
  positionY?: number;
  onPress?: () => void;
  /** Called once the user has had time to read it. */
  onRead?: () => void;
};

type ShownToast = ToastOptions & { isLeaving: boolean };

/** Shows one toast at a time, while earlier ones move out. No message is on screen twice. */
export function createToasts() {
  const store = createStore<{ toasts: readonly ShownToast[] }>(() => ({ toasts: [] }));
  let timer: ReturnType<typeof setTimeout>;

  const startLeaving = (toast: ShownToast) => ({ ...toast, isLeaving: true });
  const clear = () => store.setState(({ toasts }) => ({ toasts: toasts.map(startLeaving) }));

  return {
    store,
    clear,
    show(options: ToastOptions, durationMs = 2000) {
      clearTimeout(timer);
      store.setState(({ toasts }) => {
        const others = toasts.filter(({ message }) => message !== options.message);
        return { toasts: [...others.map(startLeaving), { ...options, isLeaving: false }] };
      });
      timer = setTimeout(clear, durationMs);
    },
    /** Call it when the toast has moved out of sight. */
    remove: (hiddenMessage: string) =>
      store.setState(({ toasts }) => ({ toasts: toasts.filter(({ message }) => message !== hiddenMessage) })),
  };
}

export type Toasts = ReturnType<typeof createToasts>;

/** Has colours of its own, so `color` changes nothing. */
export const ToastWarningIcon = (props: IconProps) => (
  <Svg width={24} height={24} {...props}>
    <Path
      d="M10.27 4.02a2 2 0 0 1 3.46 0l7.5 12.98a2 2 0 0 1-1.73 3H4.5a2 2 0 0 1-1.73-3z"
      fill="white"
      stroke="#EDEFF3"
      strokeWidth={1.75}
      strokeLinejoin="round"
    />
    <Path d="M12 9v4.25M12 16.4v.1" stroke="black" strokeWidth={1.75} strokeLinecap="round" />
  </Svg>
);

const { colors, zIndex } = designSystem;

/** The distance of a toast at the top from the status bar, in points. It leaves the navigation bar visible. */
const TOP_DISTANCE = 70;
/** How far outside its final position a toast starts, in points. */
const ENTRANCE_DISTANCE = 100;
/** The distance between a toast and the bar below it, in points. */
const BAR_GAP = 8;
const entrance = { damping: 15, stiffness: 120, mass: 1, useNativeDriver: nativeDriverValue };
const exit = { duration: 300, useNativeDriver: nativeDriverValue };

type Props = ToastOptions & {
  isLeaving?: boolean;
  /** Called after the exit animation. */
  onHidden?: () => void;
};

/** Animated with React Native alone, because the first screen may show a toast before Reanimated has loaded. */
export function Toast({
  message,
  toastType,
  position,
  positionY = 46,
  onPress,
  onRead,
  isLeaving = false,
  onHidden,
}: Props) {
  const { top } = useSafeAreaInsets();
  const { height } = useWindowDimensions();
  const direction = position === "top" ? -1 : 1;
  const offset = useRef(new Animated.Value(direction * ENTRANCE_DISTANCE)).current;

  const [minBottom, setMinBottom] = useState(0);
  useLayoutEffect(() => {
    const measure = () =>
      measureBars((barHeight) => setMinBottom((previous) => Math.max(previous, barHeight + BAR_GAP)));
    measure();
    // Another screen may open below it, with another bottom bar.
    const timer = setInterval(measure, 200);
    return () => clearInterval(timer);
  }, []);

  const animate = useEffectEvent(() => {
    if (isLeaving) {
      const slideOut = Animated.timing(offset, { ...exit, toValue: (direction * height) / 2 });
      slideOut.start(({ finished }) => finished && onHidden?.());
    } else Animated.spring(offset, { ...entrance, toValue: 0 }).start();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a change of `isLeaving` starts an animation
  useEffect(() => animate(), [isLeaving]);

  useReadReceipt(isLeaving || !onRead ? undefined : message, () => onRead?.());

  // For phones. It does nothing in browsers, where the live region around the toasts announces them.
  useEffect(() => AccessibilityInfo.announceForAccessibility(message), [message]);

  return (
    <View
      style={[
        styles.container,
        position === "top" ? { top: top + TOP_DISTANCE } : { bottom: Math.max(positionY, minBottom) },
      ]}
    >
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
  container: {
    position: "absolute",
    left: 0,
    right: 0,
    alignItems: "center",
    paddingHorizontal: 16,
    zIndex: zIndex.zIndex100,
    ...common.pointerEventsBoxNone,
  },
  toast: {
    ...common.highContrastOutline,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderRadius: 10,
    backgroundColor: colors.gray5,
    elevation: 4,
    boxShadow: "0px 4px 8px rgba(0, 0, 0, 0.1)",
  },
  content: { flexDirection: "row", alignItems: "center", justifyContent: "center" },
});
