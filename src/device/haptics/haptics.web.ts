import type { Pulse } from "./types";

/** The app gives no haptic feedback in browsers. */
export const pulse: Pulse = () => {};
