/*
 * Draws the icon of an entry's game mode on a small rounded square, or nothing if there is no
 * mode.
 */
import { Box } from "../../../design/primitives/Box";
import type { GameMode } from "../../../foundation/graphql/enumerations";
import { LightningIcon, SparklesIcon } from "../../slip/gameModeIcons";

type Props = { gameMode: GameMode | null | undefined; grayedOut?: boolean };

/** The game mode in the corner of the card. */
export function GameModeIcon({ gameMode, grayedOut = false }: Props) {
  if (!gameMode) return null;
  // Decides both icon and background: lightning on purple for "DYNAMIC", sparkles on white for
  // other modes. `grayedOut` overrides the background alone.
  const isDynamic = gameMode === "DYNAMIC";
  const Icon = isDynamic ? LightningIcon : SparklesIcon;
  return (
    <Box
      width={24}
      height={24}
      borderRadius="r6"
      alignItems="center"
      justifyContent="center"
      backgroundColor={grayedOut ? "gray3" : isDynamic ? "purple1" : "white1"}
    >
      <Icon width={18} height={18} color="black" />
    </Box>
  );
}
