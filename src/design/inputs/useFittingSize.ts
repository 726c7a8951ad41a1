import { useWindowDimensions } from "react-native";
import { common } from "../tokens/common";

/** Of a digit, in parts of its height. */
const WIDTH = 0.65;

/** The size at which a typed amount fits its line. */
export function useFittingSize(text: string, largest: number) {
  const { width } = useWindowDimensions();
  const room = Math.min(width, common.narrow.maxWidth) - 80;
  return Math.min(largest, room / (text.length * WIDTH));
}
