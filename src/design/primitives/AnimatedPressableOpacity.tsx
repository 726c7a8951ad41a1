import { useState } from "react";
import { Animated, Easing, Pressable, type PressableProps, type StyleProp, type ViewStyle } from "react-native";
import { nativeDriverValue } from "../../device/platform/platform";
import { common } from "../tokens/common";
import { Box, type BoxProps } from "./Box";

const AnimatedPressable = Animated.createAnimatedComponent(Pressable);

type Props = BoxProps & {
  activeOpacity?: number;
  pressableProps?: Omit<PressableProps, "style"> & { style?: StyleProp<ViewStyle> };
  onPress?: PressableProps["onPress"];
  disabled?: boolean;
};

/** Fades while pressed, and slightly on hover. Overlapping children fade as one layer. */
export function AnimatedPressableOpacity({
  children,
  activeOpacity = 0.7,
  pressableProps,
  onPress,
  disabled,
  ...box
}: Props) {
  const [opacity] = useState(() => new Animated.Value(1));
  const [isFaded, setIsFaded] = useState(false);
  const fadeTo = (toValue: number, onEnd?: (result: { finished: boolean }) => void) =>
    Animated.timing(opacity, {
      toValue,
      duration: 150,
      easing: Easing.inOut(Easing.quad),
      useNativeDriver: nativeDriverValue,
    }).start(onEnd);
  return (
    <AnimatedPressable
      {...pressableProps}
      onPress={onPress}
      disabled={disabled}
      onHoverIn={() => fadeTo((1 + activeOpacity) / 2)}
      onHoverOut={() => fadeTo(1)}
      onPressIn={(event) => {
        setIsFaded(true);
        fadeTo(activeOpacity);
        pressableProps?.onPressIn?.(event);
      }}
      onPressOut={(event) => {
        fadeTo(1, ({ finished }) => finished && setIsFaded(false));
        pressableProps?.onPressOut?.(event);
      }}
      needsOffscreenAlphaCompositing={isFaded}
      renderToHardwareTextureAndroid={isFaded}
      style={[common.flex, pressableProps?.style, { opacity }]}
    >
      <Box {...box}>{children}</Box>
    </AnimatedPressable>
  );
}
