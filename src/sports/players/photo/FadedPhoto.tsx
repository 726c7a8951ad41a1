import { useId } from "react";
import { type SoftCircle, softCircleStops } from "../../../design/primitives/softCircle";
import { Defs, G, Image, Mask, RadialGradient, Rect, Stop, Svg } from "../../../design/svg/svg";

type Props = { source: string; size: number; circle: SoftCircle };

/** A square photo, masked by the circle so that the background shows around it. */
export function FadedPhoto({ source, size, circle }: Props) {
  const [gradient, mask] = [`${useId()}gradient`, `${useId()}mask`];
  const { outerRadius, stops } = softCircleStops(circle);
  return (
    <Svg width={size} height={size}>
      <Defs>
        <RadialGradient id={gradient} gradientUnits="userSpaceOnUse" cx={circle.x} cy={circle.y} r={outerRadius}>
          {stops.map(({ offset, opacity }) => (
            <Stop key={offset} offset={offset} stopColor="#fff" stopOpacity={opacity} />
          ))}
        </RadialGradient>
        <Mask id={mask} maskUnits="userSpaceOnUse" x={0} y={0} width={size} height={size}>
          <Rect width={size} height={size} fill={`url(#${gradient})`} />
        </Mask>
      </Defs>
      <G mask={`url(#${mask})`}>
        <Image href={source} width={size} height={size} preserveAspectRatio="xMidYMid slice" />
      </G>
    </Svg>
  );
}
