import type { ViewStyle } from "react-native";
import { withOpacity } from "../../tokens/designSystem";

export type Point = { x: number; y: number };
type Size = { width: number; height: number };

type Gradient = {
  colors: readonly string[];
  positions?: readonly number[];
  angle?: number;
  start?: Point;
  end?: Point;
};

const isTransparent = (color?: string) => !color || color === "transparent";

/** Replaces "transparent" by the transparent form of the colour beside it: phones would fade through grey. */
const transparentForms = (colors: readonly string[], index: number) => {
  const neighbours = [colors[index - 1], colors[index + 1]].filter((color) => !isTransparent(color));
  return neighbours.length > 0 ? neighbours.map((color) => withOpacity(color, 0)) : ["transparent"];
};

/** Returns where a gradient of this angle starts and ends on the edges of a box. */
export function convertGradientAngleToCoordinates(angle: number, width: number, height: number) {
  const [startX, startY, endX, endY] = coordinates(angle, width, height).map(Math.round);
  return { start: { x: startX, y: startY }, end: { x: endX, y: endY } };
}

function coordinates(angle: number, width: number, height: number) {
  const w = width / 2;
  const h = height / 2;
  const t = Math.tan(((360 - angle) * Math.PI) / 180);
  if (angle === 90) return [width, h, 0, h];
  if (angle === 180) return [w, height, w, 0];
  if (angle === 270) return [0, h, width, h];
  if ((angle > 0 && angle < 90) || (angle > 180 && angle < 270)) return [width, h - w * t, 0, h + w * t];
  if ((angle > 90 && angle < 180) || (angle > 270 && angle < 360)) return [w - h / t, 0, w + h / t, height];
  return [0, 0, 0, 0];
}

/** Returns a style that paints a gradient between two points, which may lie outside the box. */
export function gradientImage(
  { colors, positions = [], angle = 0, start = { x: 0, y: 0 }, end = { x: 1, y: 0 } }: Gradient,
  { width, height }: Size,
): ViewStyle {
  const inBox = ({ x, y }: Point) => ({ x: x * width, y: y * height });
  const line = angle
    ? convertGradientAngleToCoordinates(angle, width, height)
    : { start: inBox(start), end: inBox(end) };
  const dx = line.end.x - line.start.x;
  const dy = line.end.y - line.start.y;
  const length = Math.hypot(dx, dy);
  if (length === 0) return { backgroundColor: colors.at(-1) };

  // A CSS gradient takes an angle, and its stops lie on a line through the middle of the box.
  const degrees = (Math.atan2(dx, -dy) * 180) / Math.PI;
  const fullLength = (Math.abs(dx) * width + Math.abs(dy) * height) / length;
  const offset = ((line.start.x - width / 2) * dx + (line.start.y - height / 2) * dy) / length / fullLength + 0.5;
  const stops = colors.flatMap((color, index) => {
    const position = positions[index] ?? index / Math.max(colors.length - 1, 1);
    const percent = (offset + (position * length) / fullLength) * 100;
    return (isTransparent(color) ? transparentForms(colors, index) : [color]).map(
      (stop) => `${stop} ${percent.toFixed(2)}%`,
    );
  });
  return { backgroundImage: `linear-gradient(${degrees.toFixed(2)}deg, ${stops.join(", ")})` };
}
