import { processColor } from "react-native";

/**
 * Replaces the stack navigator's large colour library. `Color("#fff").alpha()` returns the opacity, and `Color("#fff").alpha(0.5)` the
 * colour with another opacity.
 */
export default function Color(text) {
  const argb = processColor(text) ?? 0;
  const [opacity, red, green, blue] = [24, 16, 8, 0].map((shift) => (argb >>> shift) & 255);
  return {
    alpha: (newOpacity) =>
      newOpacity === undefined ? opacity / 255 : `rgba(${red}, ${green}, ${blue}, ${newOpacity})`,
  };
}
