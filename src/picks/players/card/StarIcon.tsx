import { Drawing } from "../../../design/icons/Drawing";
import { Path } from "../../../design/svg/svg";
import { designSystem } from "../../../design/tokens/designSystem";

const { gray1 } = designSystem.colors;

export const StarIcon = ({ isFilled }: { isFilled: boolean }) => (
  <Drawing width={24} height={24} viewBox="0 0 24 24">
    <Path
      d="M12 3.2l2.7 5.6 6.1.9-4.4 4.3 1 6.1L12 17.2l-5.4 2.9 1-6.1-4.4-4.3 6.1-.9z"
      fill={isFilled ? gray1 : "none"}
      stroke={gray1}
      strokeWidth={1.75}
      strokeLinejoin="round"
    />
  </Drawing>
);
