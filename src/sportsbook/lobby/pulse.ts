import type { StyleProp, ViewStyle } from "react-native";

export const STRONG = 0.6;
export const FAINT = 0.2;
/** From one to the other. */
export const PULSE_MS = 1000;

/** A view that fades and comes back without end. */
export type PulsingProps = { style: StyleProp<ViewStyle> };
