import { type SoftCircle, softCircleStops } from "../../../design/primitives/softCircle";

type Size = { width: number; height: number };

/** A gradient named "soft", for drawings: white, fading as a blurred circle does. `stretch` makes an oval of it. */
export function softGradient(circle: SoftCircle, { stretch = 1, opacity = 1 } = {}) {
  const { reach, stops } = softCircleStops(circle);
  const colors = stops.map(
    (stop) =>
      `<stop offset="${stop.offset.toFixed(3)}" stop-color="#fff" stop-opacity="${(stop.opacity * opacity).toFixed(3)}"/>`,
  );
  return `<radialGradient id="soft" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="${reach}" gradientTransform="matrix(1 0 0 ${stretch} ${circle.x} ${circle.y})">${colors.join("")}</radialGradient>`;
}

/** The drawing in a box of the given size, seen only where the circle is. */
export const fadeDrawing = (drawing: string, { width, height }: Size, circle: SoftCircle, stretch?: number) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">
<defs>${softGradient(circle, { stretch })}<mask id="fade" maskUnits="userSpaceOnUse" x="0" y="0" width="${width}" height="${height}"><rect width="${width}" height="${height}" fill="url(#soft)"/></mask></defs>
<g mask="url(#fade)">${drawing}</g></svg>`;
