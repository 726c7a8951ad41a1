import type { ReactNode } from "react";
import type { StyleProp, ViewStyle } from "react-native";

/** Rotates clockwise endlessly, one turn per `durationMs`. */
export type TurningProps = { durationMs: number; style: StyleProp<ViewStyle> };

/** Moves its children again and again from one `width` left of their place to one right of it. */
export type SweepingProps = { durationMs: number; width: number; children: ReactNode };

/** One of three dots that swing up and down, each a little after the one before it. */
export type BouncingProps = { place: 0 | 1 | 2; style: StyleProp<ViewStyle> };

/** A row that fades in when it mounts. */
export type AppearingProps = { children: ReactNode; style: StyleProp<ViewStyle> };

/** A bar as wide as its track, which slides out at either side in turn. */
export type SwingingProps = { style: StyleProp<ViewStyle> };
