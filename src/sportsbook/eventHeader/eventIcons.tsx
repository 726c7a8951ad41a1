import { View } from "react-native";
import { filledIcon, type IconProps } from "../../design/icons/createIcon";
import { VectorPicture } from "../../design/primitives/VectorPicture";
import { Circle, Path, Svg } from "../../design/svg/svg";
import { designSystem } from "../../design/tokens/designSystem";
import { t } from "../../foundation/texts/texts";

/** A broadcast icon that marks a live game. */
export const LiveIcon = ({ color = designSystem.colors.green1, ...props }: IconProps) => (
  <Svg width={16} height={12} viewBox="0 0 16 12" {...props}>
    <Circle cx={8} cy={6} r={2} fill={color} />
    <Path
      fill="none"
      stroke={color}
      strokeWidth={1.5}
      strokeLinecap="round"
      d="M4.6 2.9a4.6 4.6 0 0 0 0 6.2M11.4 2.9a4.6 4.6 0 0 1 0 6.2M2.2 1.1a7.6 7.6 0 0 0 0 9.8M13.8 1.1a7.6 7.6 0 0 1 0 9.8"
    />
  </Svg>
);

/** An arrow to the left that points at the winner. */
export const WinTriangle = filledIcon(
  "M7 .8v6.4a.4.4 0 0 1-.6.34L1.05 4.34a.4.4 0 0 1 0-.68L6.4.46A.4.4 0 0 1 7 .8z",
  [8, 8],
  "gray1",
);

const sgcBadgeSvg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 28 20"><linearGradient id="a" gradientUnits="userSpaceOnUse" x1="0" x2="28" y1="0" y2="0"><stop stop-color="#D46EF4"/><stop offset="1" stop-color="#8D6EF4"/></linearGradient><g fill="none" stroke="url(#a)"><rect x=".5" y=".5" width="27" height="19" rx="5.5"/><path stroke-width="1.5" d="M9.6 8.4C9.3 7.4 8.5 6.9 7.5 6.9c-1.1 0-2 .6-2 1.5 0 1 .9 1.3 2.1 1.6s2.2.6 2.2 1.6c0 .9-.9 1.5-2.2 1.5-1.1 0-2-.5-2.3-1.5M16.6 8.4c-.5-1-1.3-1.5-2.3-1.5-1.7 0-2.8 1.3-2.8 3.1s1.1 3.1 2.8 3.1c1.5 0 2.5-.9 2.5-2.5v-.2h-2.6M23.2 8.4c-.4-1-1.2-1.5-2.2-1.5-1.7 0-2.8 1.3-2.8 3.1s1.1 3.1 2.8 3.1c1 0 1.8-.5 2.2-1.5"/></g></svg>`;

/** Marks events whose markets can be combined in one bet. */
export const SgcBadge = ({ width = 28, height = 20 }: { width?: number; height?: number }) => (
  <View role="img" aria-label={t("event_details_sbk:sgc_title")}>
    <VectorPicture drawing={sgcBadgeSvg} width={width} height={height} />
  </View>
);
