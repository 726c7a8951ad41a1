import { useId } from "react";
import { outlineIcon } from "../../../design/icons/createIcon";
import { Circle, Defs, Path, RadialGradient, Rect, Stop, Svg } from "../../../design/svg/svg";

export const ShareImageIcon = outlineIcon("M12 15V4M8 7.5L12 3.5l4 4M5 12v8h14v-8", [24, 24], "white");
export const XLogo = outlineIcon("M5 4.5l14 15M19 4.5l-14 15", [24, 24], "white");

export const MessagesIcon = () => (
  <Svg width={28} height={28} viewBox="0 0 28 28">
    <Path
      fill="#fff"
      d="M14 4C7.4 4 2 8.2 2 13.4c0 3.3 2.1 6.1 5.3 7.8-.2 1.3-.9 2.5-2 3.4 2.3-.1 4.3-.9 5.7-2.1 1 .2 2 .3 3 .3 6.6 0 12-4.2 12-9.4S20.6 4 14 4z"
    />
  </Svg>
);

export const InstagramIcon = () => (
  <Svg width={28} height={28} viewBox="0 0 28 28">
    <Rect x={4} y={4} width={20} height={20} rx={6} fill="none" stroke="#fff" strokeWidth={2.2} />
    <Circle cx={14} cy={14} r={4.8} fill="none" stroke="#fff" strokeWidth={2.2} />
    <Circle cx={19.6} cy={8.4} r={1.4} fill="#fff" />
  </Svg>
);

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
