import { Drawing } from "../../../design/icons/Drawing";
import { Path } from "../../../design/svg/svg";
import { designSystem } from "../../../design/tokens/designSystem";

export const IconPencil = () => (
  <Drawing width={24} height={24} viewBox="0 0 24 24">
    <Path
      d="M4 20l1-4.5L16.2 4.3a1.8 1.8 0 0 1 2.5 0l1 1a1.8 1.8 0 0 1 0 2.5L8.5 19L4 20zM14 6.5l3.5 3.5"
      fill="none"
      stroke={designSystem.colors.white}
      strokeWidth={1.75}
      strokeLinejoin="round"
    />
  </Drawing>
);
