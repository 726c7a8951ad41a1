import { Platform } from "react-native";
import type { Running } from "./types";

export const running: Running = {
  name: Platform.OS === "ios" ? "ios" : "android",
  systemVersion: Platform.Version,
  hasNativeAnimations: true,
};
