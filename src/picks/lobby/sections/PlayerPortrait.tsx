import { Box } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { LoadingSkeleton } from "../../../design/screen/LoadingSkeleton";
import type { ThemeColor } from "../../../design/tokens/theme";
import { PlayerProfileImage } from "../../../sports/players/PlayerProfileImage";
import type { LobbyPlayer } from "../../events/players";
import { usePlayerPicture } from "../../leagues/playerPicture";

const WIDTH = 72;

type Props = { player: LobbyPlayer; nameColor: ThemeColor };

/** A player's large picture over his name. */
export function PlayerPortrait({ player, nameColor }: Props) {
  const { team, event } = player;
  const picture = usePlayerPicture(player, event?.league ?? team?.league ?? player.league, team);
  return (
    <Box width={WIDTH} rowGap="s8">
      <PlayerProfileImage {...picture} imageVariant="extra-large" bgColor="gray5" />
      <Text variant="titleSmall" color={nameColor} textAlign="center" numberOfLines={1}>
        {player.lastName}
      </Text>
    </Box>
  );
}

export const PortraitSkeleton = () => (
  <Box width={WIDTH} height={148} alignItems="center">
    <LoadingSkeleton width={WIDTH} height={102} borderRadius="r16" />
    <LoadingSkeleton width={56} height={12} borderRadius="r4" marginTop="s10" />
    <LoadingSkeleton width={40} height={12} borderRadius="r4" marginTop="s6" />
  </Box>
);
