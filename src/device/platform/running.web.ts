import type { Running } from "./types";

export const running: Running = { name: "web", systemVersion: "", hasNativeAnimations: false };
