import { Text } from "../../design/primitives/Text";
import type { EventV2, Player } from "../../sports/fantasy/events";
import { formatPlayerName, formatPlayerPositionAndTeam } from "../../sports/fantasy/playerTexts";

type Props = {
  player: Player;
  teamName?: string | null;
  event: EventV2 | null | undefined;
  isVoided?: boolean;
  isSuspended?: boolean;
  showFullName?: boolean;
};

/** A player's name with his position and team. */
export function PlayerDescription({ player, teamName, event, isVoided, isSuspended, showFullName }: Props) {
  const isGrey = isVoided || isSuspended;
  return (
    <Text variant="titleMedium" lineHeight={20} color={isGrey ? "gray4" : "gray1"} numberOfLines={1}>
      {formatPlayerName(player, showFullName)}
      <Text variant="bodySmall" fontWeight="400" color={isGrey ? "gray4" : "gray2"}>
        {formatPlayerPositionAndTeam(player, teamName, event)}
      </Text>
    </Text>
  );
}
