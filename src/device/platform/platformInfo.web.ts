import type { PlatformInfo } from "./types";

export const platformInfo: PlatformInfo = { name: "web", systemVersion: "", hasNativeAnimations: false };
