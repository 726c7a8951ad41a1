import type { ReactNode } from "react";
import { Box, TouchableBox, type TouchableBoxProps } from "../../design/primitives/Box";
import { Picture } from "../../design/primitives/Picture";

export const BUTTON_WIDTH = 72;
export const BUTTON_HEIGHT = 118;

type Props = TouchableBoxProps & {
  /** Shows where there is no image. */
  Icon?: ReactNode;
  image?: { url?: string | null } | null;
};

/** A round picture that takes presses, with its texts below it. */
export const ButtonTitleIcon = ({ Icon, image, disabled, children, ...pressable }: Props) => (
  <TouchableBox
    role="button"
    {...pressable}
    disabled={disabled}
    width={BUTTON_WIDTH}
    height={BUTTON_HEIGHT}
    justifyContent="flex-end"
    opacity={disabled ? 0.3 : 1}
  >
    <Box
      height={BUTTON_WIDTH}
      flexShrink={1}
      aspectRatio={1}
      alignSelf="center"
      alignItems="center"
      justifyContent="center"
      borderRadius="r36"
      backgroundColor="gray6"
    >
      {image?.url ? <Picture source={image.url} width={32} height={32} /> : Icon}
    </Box>
    {children}
  </TouchableBox>
);
