import { designSystem } from "../../../design/tokens/designSystem";
import { softGradient } from "./fadeDrawing";
import type { SoftCircle } from "./softCircle";

/** Head and shoulders in a box of 48 by 46. */
const SHAPE =
  "M24 5C30.4 5 34.4 9.6 34.4 16.2 34.4 22 32 26.8 28.8 29.2V32C29.6 35 42.4 34.6 46 46V48H2V46C5.6 34.6 18.4 35 19.2 32V29.2C16 26.8 13.6 22 13.6 16.2 13.6 9.6 17.6 5 24 5Z";

const draw = (height: number, fill: string, definitions = "") =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 ${height}"><defs>${definitions}</defs><path d="${SHAPE}" fill="${fill}"/></svg>`;

/** A shape of one colour needs no mask: its colour fades. */
const drawFading = (height: number, circle: SoftCircle) =>
  draw(height, "url(#soft)", softGradient(circle, { opacity: 0.08 }));

export const silhouettes = {
  /** Fades out as the photo of a card would. */
  masked: drawFading(46, { x: 24, y: 15.5, radius: 24, blur: 5 }),
  /** The same for the largest card. */
  large: drawFading(47.3, { x: 24, y: 17.3, radius: 24, blur: 3.3 }),
  plain: draw(46, designSystem.colors.gray4),
};
