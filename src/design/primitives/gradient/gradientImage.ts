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

/**
 * Replaces "transparent" by fully transparent forms of the colours before and after it, because phones would fade
 * through grey: ["transparent", "#FF0000"] -> "rgba(255,0,0,0)".
 */
const getTransparentColors = (colors: readonly string[], index: number) => {
  const neighbours = [colors[index - 1], colors[index + 1]].filter((color) => !isTransparent(color));
  return neighbours.length > 0 ? neighbours.map((color) => withOpacity(color, 0)) : ["transparent"];
};

/**
 * Returns where a gradient starts and ends, in pixels from the top left corner of a box. The angles aren't those of CSS: 90 runs
 * from right to left, 135 down to the right, 180 upwards, and 270 from left to right.
 */
export function convertGradientAngleToCoordinates(angle: number, width: number, height: number) {
  const [startX, startY, endX, endY] = calculateEndpoints(angle, width, height).map(Math.round);
  return { start: { x: startX, y: startY }, end: { x: endX, y: endY } };
}

type Line = [startX: number, startY: number, endX: number, endY: number];

/** Returns the line with this angle through the middle of the box. */
function calculateEndpoints(angle: number, width: number, height: number): Line {
  const middleX = width / 2;
  const middleY = height / 2;
  const slope = Math.tan(((360 - angle) * Math.PI) / 180);
  if (angle === 90) return [width, middleY, 0, middleY];
  if (angle === 180) return [middleX, height, middleX, 0];
  if (angle === 270) return [0, middleY, width, middleY];
  // From the right edge to the left one.
  if ((angle > 0 && angle < 90) || (angle > 180 && angle < 270))
    return [width, middleY - middleX * slope, 0, middleY + middleX * slope];
  // From the top edge to the bottom one.
  if ((angle > 90 && angle < 180) || (angle > 270 && angle < 360))
    return [middleX - middleY / slope, 0, middleX + middleY / slope, height];
  return [0, 0, 0, 0]; // Other angles, such as 360, have no line. `gradientImage` then paints a single colour.
}

/**
 * Returns a style that paints a gradient along a line: at an `angle`, or between two points, which may lie outside the
 * box.
 */
export function gradientImage(
  { colors, positions = [], angle = 0, start = { x: 0, y: 0 }, end = { x: 1, y: 0 } }: Gradient,
  { width, height }: Size,
): ViewStyle {
  const toPixels = ({ x, y }: Point) => ({ x: x * width, y: y * height });
  const line = angle
    ? convertGradientAngleToCoordinates(angle, width, height)
    : { start: toPixels(start), end: toPixels(end) };
  const dx = line.end.x - line.start.x;
  const dy = line.end.y - line.start.y;
  const length = Math.hypot(dx, dy);
  if (length === 0) return { backgroundColor: colors.at(-1) };

  // CSS takes an angle instead of two points. It draws a line of its own with that angle through the middle of the box, and measures the
  // colours' positions in percent of that line. So this calculates where our start and end lie on CSS's line.
  const degrees = (Math.atan2(dx, -dy) * 180) / Math.PI;
  const cssLength = (Math.abs(dx) * width + Math.abs(dy) * height) / length;
  const startFromMiddle = ((line.start.x - width / 2) * dx + (line.start.y - height / 2) * dy) / length;
  const startFraction = startFromMiddle / cssLength + 0.5;
  const stops = colors.flatMap((color, index) => {
    const position = positions[index] ?? index / Math.max(colors.length - 1, 1);
    const percent = (startFraction + (position * length) / cssLength) * 100;
    const stopColors = isTransparent(color) ? getTransparentColors(colors, index) : [color];
    return stopColors.map((stopColor) => `${stopColor} ${percent.toFixed(2)}%`);
  });
  return { backgroundImage: `linear-gradient(${degrees.toFixed(2)}deg, ${stops.join(", ")})` };
}
