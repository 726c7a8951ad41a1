import type { PropsWithChildren } from "react";
import { AnimatedPressableOpacity } from "../../../design/primitives/AnimatedPressableOpacity";
import { Box } from "../../../design/primitives/Box";

type Props = PropsWithChildren<{
  width?: number;
  /** Missing where there is nothing to open. */
  onPress?: () => void;
}>;

/** Takes presses on a player's portrait. */
export const PortraitButton = ({ width, onPress, children }: Props) => (
  <Box width={width}>
    <AnimatedPressableOpacity
      disabled={!onPress}
      onPress={onPress}
      pressableProps={{ role: "button" }}
      alignItems="flex-end"
    >
      {children}
    </AnimatedPressableOpacity>
  </Box>
);
