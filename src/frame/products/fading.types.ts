import type { PropsWithChildren } from "react";
import type { StyleProp, ViewStyle } from "react-native";

/** A view that comes or goes once, beside the script thread. It starts again when its direction changes. */
export type FadingProps = PropsWithChildren<{
  direction: "in" | "out";
  durationMs: number;
  delayMs?: number;
  /** How far below its place it starts to come in. */
  rise?: number;
  onEnd?: () => void;
  style?: StyleProp<ViewStyle>;
}>;
