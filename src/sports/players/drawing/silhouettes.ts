import type { SoftCircle } from "../../../design/primitives/softCircle";
import { designSystem } from "../../../design/tokens/designSystem";
import { softGradient } from "./fadeDrawing";

/** Head and shoulders in a box of 48 by 46. */
const SHAPE =
  "M24 4.5C30.2 4.5 34 9 34 15.6 34 20.4 32.2 24.4 29.4 26.8V30.6C30.6 34.2 43.6 33.6 47 46V48H1V46C4.4 33.6 17.4 34.2 18.6 30.6V26.8C15.8 24.4 14 20.4 14 15.6 14 9 17.8 4.5 24 4.5Z";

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
