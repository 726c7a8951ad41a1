import type { PressableProps } from "react-native";

/** A browser's pressable takes the space bar for buttons only. */
export const pressedBySpace = (press: () => void): PressableProps => ({
  onKeyDown(event) {
    if (event.nativeEvent.key !== " ") return;
    event.preventDefault(); // else the page scrolls
    if (!event.nativeEvent.repeat) press();
  },
});
