import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { type ColorName, designSystem, withOpacity } from "../tokens/designSystem";

const gradientWidth = 744;

/** Stretches the backdrop in a wider container, and centres it in a narrower one. */
export const getRadialGradientStyle = (containerWidth: number): ViewStyle =>
  containerWidth > gradientWidth ? { width: containerWidth } : { marginLeft: (containerWidth - gradientWidth) / 2 };

type Props = {
  color?: ColorName;
  /** Positions the glow. An `opacity` weakens it. */
  style?: StyleProp<ViewStyle>;
};

/** A glow that spreads downwards from the middle of the top edge. */
export function RadialBackdrop({ color = "purple3", style }: Props) {
  const middle = withOpacity(designSystem.colors[color], 0.33);
  const rim = withOpacity(designSystem.colors[color], 0);
  const backgroundImage = `radial-gradient(49.77% 99.54% at 50% 0%, ${middle}, ${rim})`;
  return <View style={[styles.backdrop, { backgroundImage }, style]} />;
}

const styles = StyleSheet.create({
  backdrop: { width: gradientWidth, height: 216, pointerEvents: "none" },
});
