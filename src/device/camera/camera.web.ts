import type { Camera } from "./types";

/** A browser asks by itself as soon as the page wants the camera. */
export const camera: Camera = { hasPermission: async () => true, requestPermission: async () => true };
