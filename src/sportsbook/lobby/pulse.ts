import type { StyleProp, ViewStyle } from "react-native";

// The pulsing of the dot that marks live games, the same on phones and in browsers.
export const MAX_OPACITY = 0.6;
export const MIN_OPACITY = 0.2;
/** How long one fade takes, in ms. */
export const PULSE_MS = 1000;

export type PulsingProps = { style: StyleProp<ViewStyle> };
