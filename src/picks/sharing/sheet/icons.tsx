import { Drawing } from "../../../design/icons/Drawing";
import { Circle, Path, Rect } from "../../../design/svg/svg";

/** White strokes in a square of 24. */
const outline = (d: string) => () => (
  <Drawing width={24} height={24} viewBox="0 0 24 24">
    <Path d={d} fill="none" stroke="#fff" strokeWidth={2} strokeLinecap="round" strokeLinejoin="round" />
  </Drawing>
);

export const ShareImageIcon = outline("M12 15V4M8 7.5L12 3.5l4 4M5 12v8h14v-8");
export const XIcon = outline("M5 4.5l14 15M19 4.5l-14 15");

export const MessagesIcon = () => (
  <Drawing width={28} height={28} viewBox="0 0 28 28">
    <Path
      fill="#fff"
      d="M14 4C7.4 4 2 8.2 2 13.4c0 3.3 2.1 6.1 5.3 7.8-.2 1.3-.9 2.5-2 3.4 2.3-.1 4.3-.9 5.7-2.1 1 .2 2 .3 3 .3 6.6 0 12-4.2 12-9.4S20.6 4 14 4z"
    />
  </Drawing>
);

export const InstagramIcon = () => (
  <Drawing width={28} height={28} viewBox="0 0 28 28">
    <Rect x={4} y={4} width={20} height={20} rx={6} fill="none" stroke="#fff" strokeWidth={2.2} />
    <Circle cx={14} cy={14} r={4.8} fill="none" stroke="#fff" strokeWidth={2.2} />
    <Circle cx={19.6} cy={8.4} r={1.4} fill="#fff" />
  </Drawing>
);
