import type { ViewStyle } from "react-native";
import { withOpacity } from "../../tokens/designSystem";
import { convertGradientAngleToCoordinates } from "./convertGradientAngleToCoordinates";

export type Point = { x: number; y: number };
type Size = { width: number; height: number };

type Gradient = {
  colors: readonly string[];
  positions?: readonly number[];
  angle?: number;
  start?: Point;
  end?: Point;
};

const isClear = (color?: string) => !color || color === "transparent";

/** Fades to the clear form of the colour beside it: phones would fade to "transparent" through grey. */
const clearForms = (colors: readonly string[], index: number) => {
  const besides = [colors[index - 1], colors[index + 1]].filter((color) => !isClear(color));
  return besides.length > 0 ? besides.map((color) => withOpacity(color, 0)) : ["transparent"];
};

/** The style that paints a gradient between two points of a box, both of which may lie inside or outside it. */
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

  // A style's gradient takes an angle, and its stops are parts of a line through the middle of the box.
  const degrees = (Math.atan2(dx, -dy) * 180) / Math.PI;
  const fullLength = (Math.abs(dx) * width + Math.abs(dy) * height) / length;
  const offset = ((line.start.x - width / 2) * dx + (line.start.y - height / 2) * dy) / length / fullLength + 0.5;
  const stops = colors.flatMap((color, index) => {
    const position = positions[index] ?? index / Math.max(colors.length - 1, 1);
    const percent = (offset + (position * length) / fullLength) * 100;
    return (isClear(color) ? clearForms(colors, index) : [color]).map((stop) => `${stop} ${percent.toFixed(2)}%`);
  });
  return { backgroundImage: `linear-gradient(${degrees.toFixed(2)}deg, ${stops.join(", ")})` };
}
