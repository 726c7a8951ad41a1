import type { PropsWithChildren } from "react";
import { AnimatedPressableOpacity } from "../../../design/primitives/AnimatedPressableOpacity";
import { Box } from "../../../design/primitives/Box";
import type { LobbyPlayer } from "../../../sports/fantasy/players";
import { formatPlayerName } from "../../../sports/fantasy/playerTexts";

type Props = PropsWithChildren<{
  player: LobbyPlayer;
  width?: number;
  /** Missing where there is nothing to open. */
  onPress?: () => void;
}>;

/** Takes presses on a player's portrait. */
export const PortraitButton = ({ player, width, onPress, children }: Props) => (
  <Box width={width}>
    <AnimatedPressableOpacity
      disabled={!onPress}
      onPress={onPress}
      pressableProps={{ role: "button", "aria-label": formatPlayerName(player, true) }}
      alignItems="flex-end"
    >
      {children}
    </AnimatedPressableOpacity>
  </Box>
);
