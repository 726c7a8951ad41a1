import { Text } from "../../design/primitives/Text";
import { renderDate } from "../../sports/fantasy/renderDate";
import { formatPlayerName } from "../../sports/players/formatPlayerName";
import type { SbkEvent } from "../../sports/sportsbook/events";
import type { SbkPlayer } from "../markets/records";

type Props = {
  event: SbkEvent;
  player: SbkPlayer;
  /** Where players of several events stand together. */
  hasEventInfo: boolean;
};

/** "J. Oakes • PG". */
export function PlayerName({ player, hasEventInfo }: Omit<Props, "event">) {
  const { first_name: firstName, last_name: lastName, position, team } = player;
  const details = [position, hasEventInfo ? team.short_code : ""].filter(Boolean).join(", ");
  return (
    <Text variant="titleMedium" numberOfLines={1} flexShrink={1}>
      {formatPlayerName({ firstName, lastName })}
      {details ? (
        <Text variant="bodySmall" color="gray2">
          {` • ${details}`}
        </Text>
      ) : null}
    </Text>
  );
}

/** "@ BOS • Today, 7:05 PM". */
function describeEvent({ home_team, away_team, start_time }: SbkEvent, { team }: SbkPlayer) {
  const matchUp = team.short_code === away_team.short_code ? `@ ${home_team.short_code}` : `vs ${away_team.short_code}`;
  return `${matchUp} • ${renderDate(new Date(start_time))}`;
}

/** The player's team, or whom it plays and when. */
export const PlayerContext = ({ event, player, hasEventInfo }: Props) => (
  <Text variant="bodySmall" color="gray2" numberOfLines={1} flexShrink={1}>
    {hasEventInfo ? describeEvent(event, player) : player.team.name}
  </Text>
);
