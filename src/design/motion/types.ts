import type { ReactNode } from "react";
import type { StyleProp, ViewStyle } from "react-native";

/** Rotates clockwise endlessly, one turn per `durationMs`. */
export type SpinProps = { durationMs: number; style: StyleProp<ViewStyle> };

/**
 * Moves its children from left to right endlessly: from one `width` left of their normal position to one right of it.
 */
export type ShimmerProps = { durationMs: number; width: number; children: ReactNode };

/** One of three dots that move up and down, one after the other. */
export type BouncingDotProps = { dotIndex: 0 | 1 | 2; style: StyleProp<ViewStyle> };

/** Fades in when it mounts. */
export type FadeInProps = { children: ReactNode; style: StyleProp<ViewStyle> };

/** Moves a bar, which is as wide as its track, almost out of the track on the left and on the right in turn. */
export type SlideBackAndForthProps = { style: StyleProp<ViewStyle> };
