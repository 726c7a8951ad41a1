import { Drawing } from "../../../design/icons/Drawing";
import { Path } from "../../../design/svg/svg";
import { designSystem } from "../../../design/tokens/designSystem";

export const StarIcon = () => (
  <Drawing width={12} height={12} viewBox="0 0 12 12">
    <Path fill={designSystem.colors.white} d="M6 .8l1.6 3.4 3.7.5-2.7 2.6.7 3.7L6 9.2 2.7 11l.7-3.7L.7 4.7l3.7-.5z" />
  </Drawing>
);

/** Stands in the winner's place of a rank. */
export const TrophyIcon = ({ rank }: { rank: string }) => (
  <Drawing width={21} height={20} viewBox="0 0 21 20" role="img" aria-label={rank}>
    <Path
      fill="#FFC657"
      d="M5.5 1h10v1.5H20v3a4 4 0 0 1-4.3 4A5.5 5.5 0 0 1 11.6 13v3H15v3H6v-3h3.400v-3a5.5 5.5 0 0 1-4.1-3.500A4 4 0 0 1 1 5.5v-3h4.500zM2.800 4.3v1.200a2.200 2.200 0 0 0 2.7 2.200V4.3zM18.200 4.3h-2.7v3.400a2.200 2.200 0 0 0 2.7-2.200z"
    />
  </Drawing>
);
