import { LOGO_MARK_PATH, LOGO_MARK_SIZE } from "../icons/LogoMarkIcon";
import { Circle, G, Path, Svg } from "../svg/svg";
import { designSystem } from "../tokens/designSystem";

type DonutPart = { value: number; color: string };

/** The length of a part that is smaller than the gap. Its round ends make it a dot. */
const DOT_LENGTH = 0.01;

/**
 * Returns the arcs of a ring. Their `start` and `length` are measured along the ring, clockwise from twelve o'clock. A
 * gap precedes each arc. It grows with the number of parts; a single part has none.
 */
export function donutSegments(parts: readonly DonutPart[], radius: number, gap: number) {
  const shown = parts.filter(({ value }) => value !== 0);
  const total = shown.reduce((sum, { value }) => sum + value, 0);
  const circumference = 2 * Math.PI * radius;
  const gapBeforeEach = gap * (shown.length - 1);
  let end = 0;
  return shown.map(({ value, color }) => {
    const lengthWithGap = (value / total) * circumference;
    end += lengthWithGap;
    const length = Math.max(lengthWithGap - gapBeforeEach, DOT_LENGTH);
    return { color, start: end - length, length };
  });
}

type Props = {
  data?: readonly DonutPart[];
  radius?: number;
  strokeWidth?: number;
  /** The distance between two arcs, if there are only two. */
  gap?: number;
};

/** `radius` and `strokeWidth` are scaled down a little, so that the whole stroke fits into a square of twice the radius. */
export function DonutChart({ data, radius = 60, strokeWidth = 6, gap = 8 }: Props) {
  if (!data) return null;
  const center = radius + strokeWidth;
  const circumference = 2 * Math.PI * radius;
  const markSize = radius * 0.85;
  return (
    <Svg width={2 * radius} height={2 * radius} viewBox={`0 0 ${2 * center} ${2 * center}`}>
      {donutSegments(data, radius, gap).map(({ color, start, length }) => (
        <Circle
          key={start}
          cx={center}
          cy={center}
          r={radius}
          fill="none"
          stroke={color}
          strokeWidth={strokeWidth}
          strokeLinecap="round"
          strokeDasharray={[length, circumference - length]}
          strokeDashoffset={circumference / 4 - start} // the circle's own line starts at three o'clock
        />
      ))}
      <G transform={`translate(${center - markSize / 2} ${center - markSize / 2}) scale(${markSize / LOGO_MARK_SIZE})`}>
        <Path d={LOGO_MARK_PATH} fill={designSystem.colors.gray1} />
      </G>
    </Svg>
  );
}
