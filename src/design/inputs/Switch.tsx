import { useEffect, useRef, useState } from "react";
import { Animated, type ColorValue, Platform, Pressable, StyleSheet, type ViewStyle } from "react-native";
import { nativeDriverValue } from "../../device/platform/platform";
import { SwitchWarningSlashIcon } from "../icons/inputIcons";
import { common } from "../tokens/common";
import { designSystem, withOpacity } from "../tokens/designSystem";

const { green, gray4, gray5, gray8, warning: warningColor, white } = designSystem.colors;

/** The spring that moves the knob. */
export const animationConfig = {
  mass: 1,
  damping: 15,
  stiffness: 120,
  overshootClamping: false,
  restSpeedThreshold: 0.001,
  restDisplacementThreshold: 0.001,
  useNativeDriver: nativeDriverValue,
};

type Props = {
  val: boolean;
  handleOnPress: (newValue: boolean) => void;
  activeTrackColor?: ColorValue;
  inactiveTrackColor?: ColorValue;
  disabled?: boolean;
  /** False ignores presses, but without the disabled look. */
  editable?: boolean;
  /** Marks a switch that is on but shouldn't be. */
  warning?: boolean;
  testID?: string;
  /** Tells screen readers what it switches. */
  "aria-label": string;
};

export function Switch({
  val,
  handleOnPress,
  activeTrackColor = green,
  inactiveTrackColor = gray5,
  disabled = false,
  editable = true,
  warning = false,
  ...pressable
}: Props) {
  const [position] = useState(() => new Animated.Value(val ? 1 : 0));
  const moveTo = (isOn: boolean, onEnd?: (end: { finished: boolean }) => void) =>
    Animated.spring(position, { ...animationConfig, toValue: isOn ? 1 : 0 }).start(onEnd);

  const latestValue = useRef(val);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only the value moves the knob
  useEffect(() => {
    latestValue.current = val;
    moveTo(val);
  }, [val]);

  const press = () => {
    if (disabled || !editable) return;
    // If the caller keeps the old value, the knob returns to it.
    moveTo(!val, ({ finished }) => finished && moveTo(latestValue.current));
    handleOnPress(!val);
  };

  const isWarning = warning && val && !disabled;
  const getTrackColor = () => {
    if (disabled) return gray5;
    if (isWarning) return warningColor;
    return val ? activeTrackColor : inactiveTrackColor;
  };
  return (
    <Pressable
      {...pressable}
      role="switch"
      aria-checked={val}
      disabled={disabled || !editable}
      onPress={press}
      style={[styles.track, { backgroundColor: getTrackColor() }]}
    >
      <Animated.View
        style={[
          styles.knob,
          disabled && { backgroundColor: gray4 },
          {
            transform: [
              { translateX: position.interpolate({ inputRange: [0, 1], outputRange: [2, 18], extrapolate: "clamp" }) },
            ],
          },
        ]}
      >
        {isWarning ? <SwitchWarningSlashIcon /> : null}
      </Animated.View>
    </Pressable>
  );
}

const shadow = Platform.select<ViewStyle>({
  web: { boxShadow: `0 1px 2px ${withOpacity(gray8, 0.25)}` },
  default: {
    shadowColor: gray8,
    shadowOpacity: 0.25,
    shadowRadius: 2,
    shadowOffset: { width: 0, height: 1 },
    elevation: 1,
  },
});

const styles = StyleSheet.create({
  track: { width: 44, height: 28, borderRadius: 14, justifyContent: "center" },
  knob: {
    ...common.alignCenter,
    ...common.justifyCenter,
    width: 24,
    height: 24,
    borderRadius: 12,
    backgroundColor: white,
    ...shadow,
  },
});
