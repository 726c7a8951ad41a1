import { Drawing } from "../icons/Drawing";
import { LOGO_MARK } from "../icons/LogoMarkIcon";
import { Circle, G, Path } from "../svg/svg";
import { designSystem } from "../tokens/designSystem";
import { type DonutPart, donutSegments } from "./donut/donutSegments";

type Props = {
  data?: readonly DonutPart[];
  radius?: number;
  strokeWidth?: number;
  /** Between two neighbours, measured along the ring. */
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
