import { processColor } from "react-native";

/** All that stacks ask of their colour library, which is larger than they are. */
export default function Color(text) {
  const value = processColor(text) ?? 0;
  const [opacity, red, green, blue] = [24, 16, 8, 0].map((shift) => (value >>> shift) & 255);
  return { alpha: (given) => (given === undefined ? opacity / 255 : `rgba(${red}, ${green}, ${blue}, ${given})`) };
}
