import { useWindowDimensions } from "react-native";

/** Of a digit, in parts of its height. */
const WIDTH = 0.65;

/** The size at which a typed amount fits its line. */
export function useFittingSize(text: string, largest: number) {
  const { width } = useWindowDimensions();
  return Math.min(largest, (width - 80) / (text.length * WIDTH));
}
