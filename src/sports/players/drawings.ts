import { type SoftCircle, softCircleStops } from "../../design/primitives/softCircle";
import { designSystem } from "../../design/tokens/designSystem";

export type ShirtColors = { teamColor?: string | null; secondaryColor?: string | null };

/** Used for teams without colours. */
export const TEAM_COLOR = "#003087";
export const SECONDARY_COLOR = "#FFFFFF";

type Size = { width: number; height: number };

/**
 * Returns a gradient with the id "soft" for SVG. It is white and fades like a blurred circle. `stretch` makes it an
 * oval.
 */
function softGradient(circle: SoftCircle, { stretch = 1, opacity = 1 } = {}) {
  const { outerRadius, stops } = softCircleStops(circle);
  const colors = stops.map(
    (stop) =>
      `<stop offset="${stop.offset.toFixed(3)}" stop-color="#fff" stop-opacity="${(stop.opacity * opacity).toFixed(3)}"/>`,
  );
  return `<radialGradient id="soft" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="${outerRadius}" gradientTransform="matrix(1 0 0 ${stretch} ${circle.x} ${circle.y})">${colors.join("")}</radialGradient>`;
}

/** Returns the drawing with the given size, masked by the circle. */
export const fadeDrawing = (drawing: string, { width, height }: Size, circle: SoftCircle, stretch?: number) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">
<defs>${softGradient(circle, { stretch })}<mask id="fade" maskUnits="userSpaceOnUse" x="0" y="0" width="${width}" height="${height}"><rect width="${width}" height="${height}" fill="url(#soft)"/></mask></defs>
<g mask="url(#fade)">${drawing}</g></svg>`;

/** Head and shoulders in a box of 48 by 48, whose lower edge the drawings cut off. */
const SHAPE =
  "M24 4.5C30.2 4.5 34 9 34 15.6 34 20.4 32.2 24.4 29.4 26.8V30.6C30.6 34.2 43.6 33.6 47 46V48H1V46C4.4 33.6 17.4 34.2 18.6 30.6V26.8C15.8 24.4 14 20.4 14 15.6 14 9 17.8 4.5 24 4.5Z";

const draw = (height: number, fill: string, definitions = "") =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 ${height}"><defs>${definitions}</defs><path d="${SHAPE}" fill="${fill}"/></svg>`;

/** A shape in one colour needs no mask: its fill can fade. */
const drawFading = (height: number, circle: SoftCircle) =>
  draw(height, "url(#soft)", softGradient(circle, { opacity: 0.08 }));

export const silhouettes = {
  /** Fades out like the photo on a card. */
  masked: drawFading(46, { x: 24, y: 15.5, radius: 24, blur: 5 }),
  /** The largest card uses this one. */
  large: drawFading(47.3, { x: 24, y: 17.3, radius: 24, blur: 3.3 }),
  plain: draw(46, designSystem.colors.gray4),
};
