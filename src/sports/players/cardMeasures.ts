import type { SoftCircle } from "../../design/primitives/softCircle";

export type SizeVariant = "small" | "big" | "extra-large";

/** In points, for each size of the card. */
type Measure<Value> = Record<SizeVariant, Value>;
type Size = { width: number; height: number };
type Font = { fontSize: number; lineHeight: number };

export const cardBorderWidth = 0.75;

export const sizes: Measure<Size> = {
  small: { width: 48, height: 68 },
  big: { width: 54, height: 76 },
  "extra-large": { width: 72, height: 102 },
};

export const borderRadii: Measure<number> = { small: 12, big: 14, "extra-large": 16 };

export const teamLogoSizes: Measure<number> = { small: 20, big: 22, "extra-large": 28 };

/** The distance from the card's bottom. */
export const teamLogoPositions: Measure<number> = { small: 6, big: 6, "extra-large": 8 };

export const arcTextFontStyle: Measure<Font> = {
  small: { fontSize: 10, lineHeight: 15 },
  big: { fontSize: 11, lineHeight: 18 },
  "extra-large": { fontSize: 12, lineHeight: 18 },
};

/** The number fills the smaller cards. On the largest one it stands on a shirt, and so is smaller. */
export const playerNumberFontStyle: Measure<Font> = {
  small: { fontSize: 24, lineHeight: 28 },
  big: { fontSize: 28, lineHeight: 31.5 },
  "extra-large": { fontSize: 16, lineHeight: 24 },
};

export const textSeparatorWidths: Measure<number> = { small: 28, big: 30, "extra-large": 40 };

export const placeholderSizes: Measure<Size> = {
  small: { width: 48, height: 46 },
  big: { width: 54, height: 51 },
  "extra-large": { width: 72, height: 72 },
};

/** The visible part of the photo, in the square at the card's top. */
export const photoCircles: Measure<SoftCircle> = {
  small: { x: 24, y: 16, radius: 24, blur: 5 },
  big: { x: 27, y: 18, radius: 27, blur: 5.625 },
  "extra-large": { x: 36, y: 24, radius: 36, blur: 8 },
};

/** The glow in the team's colour, behind the player. */
export const glowCircles: Measure<SoftCircle> = {
  small: { x: 24, y: 60, radius: 20, blur: 20 },
  big: { x: 27, y: 67, radius: 23, blur: 22 },
  "extra-large": { x: 36, y: 86, radius: 32, blur: 30 },
};

/** The width of a tile's glow from its centre to where the blur becomes invisible. */
const TILE_GLOW_WIDTH = 103;

/** For tiles in a grid, measured from the tile's upper edge. */
export const tile = {
  photoSize: 72,
  photoTop: 18,
  photo: { x: 36, y: 16, radius: 40, blur: 8 },
  glowWidth: TILE_GLOW_WIDTH,
  /** A quarter of the circle is visible: its centre is the tile's upper right corner. */
  glow: { x: TILE_GLOW_WIDTH, y: 0, radius: 53, blur: 20 },
};
