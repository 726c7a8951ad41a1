import { Dimensions } from "react-native";

const { width, height } = Dimensions.get("window");

/** Whether the window was small when the app started: screens that pack themselves more tightly then don't change on the way. */
export const isSmallScreen = width <= 375 || height <= 667;
