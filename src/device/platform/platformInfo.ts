import { Platform } from "react-native";
import type { PlatformInfo } from "./types";

export const platformInfo: PlatformInfo = {
  name: Platform.OS === "ios" ? "ios" : "android",
  systemVersion: Platform.Version,
  hasNativeAnimations: true,
};
