import type { ReactNode } from "react";
import type { StyleProp, ViewStyle } from "react-native";

/** A view that turns clockwise without end, one turn in `durationMs`. */
export type TurningProps = { durationMs: number; style: StyleProp<ViewStyle> };

/** Moves its children from one `width` before their place to one after it, again and again. */
export type SweepingProps = { durationMs: number; width: number; children: ReactNode };

/** One of three dots that swing up and down, each a little after the one before it. */
export type BouncingProps = { place: 0 | 1 | 2; style: StyleProp<ViewStyle> };

/** A row that fades in when it first shows. */
export type AppearingProps = { children: ReactNode; style: StyleProp<ViewStyle> };

/** A bar as wide as its place, which slides out of it to either side in turn. */
export type SwingingProps = { style: StyleProp<ViewStyle> };
