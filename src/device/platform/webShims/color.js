import { processColor } from "react-native";

/** Replaces the stack navigator's colour library, which is larger than the navigator. */
export default function Color(text) {
  const value = processColor(text) ?? 0;
  const [opacity, red, green, blue] = [24, 16, 8, 0].map((shift) => (value >>> shift) & 255);
  return { alpha: (given) => (given === undefined ? opacity / 255 : `rgba(${red}, ${green}, ${blue}, ${given})`) };
}
