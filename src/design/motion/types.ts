import type { ReactNode } from "react";
import type { StyleProp, ViewStyle } from "react-native";

/** Rotates clockwise endlessly, one turn per `durationMs`. */
export type SpinProps = { durationMs: number; style: StyleProp<ViewStyle> };

/** Moves its children endlessly from left to right, from one `width` before their normal position to one after it. */
export type ShimmerProps = { durationMs: number; width: number; children: ReactNode };

/** One of three dots that swing up and down, each a little after the one before it. */
export type BouncingDotProps = { dotIndex: 0 | 1 | 2; style: StyleProp<ViewStyle> };

/** A row that fades in when it mounts. */
export type FadeInProps = { children: ReactNode; style: StyleProp<ViewStyle> };

/** A bar as wide as its track, which slides out at either side in turn. */
export type SlideBackAndForthProps = { style: StyleProp<ViewStyle> };
