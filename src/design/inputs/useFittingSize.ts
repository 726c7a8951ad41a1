import { useWindowDimensions } from "react-native";
import { useIsLowWindow } from "../screen/useIsLowWindow";
import { common } from "../tokens/common";

/** Of a digit, in parts of its height. */
const WIDTH = 0.65;

/** The size at which a typed amount fits its line, and leaves a low window room for its pad. */
export function useFittingSize(text: string, usual: number) {
  const { width } = useWindowDimensions();
  const largest = useIsLowWindow() ? Math.min(usual, 40) : usual;
  const room = Math.min(width, common.narrow.maxWidth) - 80;
  return { fontSize: Math.min(largest, room / (text.length * WIDTH)), lineHeight: largest * 1.1 };
}
