import { Drawing } from "../icons/Drawing";
import { LOGO_MARK } from "../icons/LogoMarkIcon";
import { Circle, G, Path } from "../svg/svg";
import { designSystem } from "../tokens/designSystem";

type DonutPart = { value: number; color: string };

/** The length of a part that is smaller than the gap. Its round ends make it a dot. */
const DOT = 0.01;

/**
 * Returns the arcs of a ring as lengths along it, clockwise from twelve o'clock. Each ends where its part ends and
 * begins a gap after the part before it. The gap grows with the number of parts; a single part has none.
 */
export function donutSegments(parts: readonly DonutPart[], radius: number, gap: number) {
  const shown = parts.filter(({ value }) => value !== 0);
  const total = shown.reduce((sum, { value }) => sum + value, 0);
  const ring = 2 * Math.PI * radius;
  const fullGap = gap * (shown.length - 1);
  let end = 0;
  return shown.map(({ value, color }) => {
    const share = (value / total) * ring;
    end += share;
    const length = Math.max(share - fullGap, DOT);
    return { color, start: end - length, length };
  });
}

type Props = {
  data?: readonly DonutPart[];
  radius?: number;
  strokeWidth?: number;
  /** The distance between neighbours, measured along the ring. */
  gap?: number;
};

export function DonutChart({ data, radius = 60, strokeWidth = 6, gap = 8 }: Props) {
  if (!data) return null;
  const center = radius + strokeWidth;
  const ring = 2 * Math.PI * radius;
  const mark = radius * 0.85;
  return (
    <Drawing width={2 * radius} height={2 * radius} viewBox={`0 0 ${2 * center} ${2 * center}`}>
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
          strokeDasharray={[length, ring - length]}
          strokeDashoffset={ring / 4 - start} // the circle's own line starts at three o'clock
        />
      ))}
      <G transform={`translate(${center - mark / 2} ${center - mark / 2}) scale(${mark / 24})`}>
        <Path d={LOGO_MARK} fill={designSystem.colors.gray1} />
      </G>
    </Drawing>
  );
}
