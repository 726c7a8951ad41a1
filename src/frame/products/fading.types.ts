import type { PropsWithChildren } from "react";
import type { StyleProp, ViewStyle } from "react-native";

/** How far below its place a view starts that rises. */
export const RISE = 25;

/** A view that comes or goes once, beside the script thread. It starts again when its way changes. */
export type FadingProps = PropsWithChildren<{
  way: "in" | "in from below" | "out";
  durationMs: number;
  delayMs?: number;
  onEnd?: () => void;
  style?: StyleProp<ViewStyle>;
}>;
