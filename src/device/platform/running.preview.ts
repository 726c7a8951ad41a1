import type { Running } from "./types";

const name = process.env.EXPO_PUBLIC_PLATFORM === "ios" ? "ios" : "android";

// A phone's branches, but a browser draws them.
export const running: Running = { name, systemVersion: name === "ios" ? "26.1" : 36, hasNativeAnimations: false };
