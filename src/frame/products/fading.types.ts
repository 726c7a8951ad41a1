import type { PropsWithChildren } from "react";
import type { StyleProp, ViewStyle } from "react-native";

/** How far below its final position a view starts when it fades in from below, in pixels. */
export const RISE_DISTANCE = 25;

/** A view that fades in or out once, without work on the JavaScript thread. It restarts when `direction` changes. */
export type FadingProps = PropsWithChildren<{
  direction: "in" | "in from below" | "out";
  durationMs: number;
  delayMs?: number;
  onEnd?: () => void;
  style?: StyleProp<ViewStyle>;
}>;
