import type { ViewStyle } from "react-native";

/** The viewport of a framed page can't be scaled. So the frame gets another size, and a transform scales it to fit. */
export const getPageScaleStyle = (scale: number): ViewStyle => ({
  position: "absolute",
  width: `${100 / scale}%`,
  height: `${100 / scale}%`,
  transform: [{ scale }],
  transformOrigin: "top left",
});
