import { useId } from "react";
import { Defs, Path, RadialGradient, Stop, Svg } from "../../../design/svg/svg";

const stops = [
  [0, "#09F"],
  [0.6, "#A033FF"],
  [0.9, "#FF5280"],
  [1, "#FF7061"],
] as const;

export function MessengerLogo() {
  const id = useId();
  return (
    <Svg width={25} height={24} viewBox="0 0 25 24">
      <Defs>
        <RadialGradient id={id} gradientUnits="userSpaceOnUse" cx={5} cy={24} r={26}>
          {stops.map(([offset, color]) => (
            <Stop key={color} offset={offset} stopColor={color} />
          ))}
        </RadialGradient>
      </Defs>
      <Path
        fill={`url(#${id})`}
        d="M12.5 0C5.5 0 .5 5.1.5 11.6c0 3.4 1.4 6.4 3.7 8.4v4l3.7-2c1.4.4 3 .6 4.6.6 7 0 12-5 12-11S19.5 0 12.5 0z"
      />
      <Path fill="#fff" d="M5.3 14.8l4.3-6.5 3.7 2.7 4.9-2.7-4.3 6.5-3.7-2.7z" />
    </Svg>
  );
}
