import { designSystem } from "../tokens/designSystem";
import type { IconProps } from "./Drawing";
import { InfoFilledIcon } from "./InfoFilledIcon";

export const InfoFilledLightIcon = ({ color = designSystem.colors.gray1, ...props }: IconProps) => (
  <InfoFilledIcon color={color} {...props} />
);
