import { Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { formatPlayerName } from "../../sports/players/formatPlayerName";
import type { EventV2, Player } from "../events/events";
import { formatPlayerPositionAndTeam } from "../events/playerDetails";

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
  // Where room is short, the name keeps it.
  return (
    <Row alignItems="baseline" columnGap="s4">
      <Text
        variant="titleMedium"
        lineHeight={20}
        color={isGrey ? "gray4" : "gray1"}
        numberOfLines={1}
        flexShrink={0}
        maxWidth="100%"
      >
        {formatPlayerName(player, showFullName)}
      </Text>
      <Text variant="bodySmall" color={isGrey ? "gray4" : "gray2"} numberOfLines={1} flexShrink={1}>
        {formatPlayerPositionAndTeam(player, teamName, event).trimStart()}
      </Text>
    </Row>
  );
}
