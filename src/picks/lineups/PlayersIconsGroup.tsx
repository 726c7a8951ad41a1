import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { useEqual } from "../../foundation/effects/storeUpdates";
import { PlayerProfileImage } from "../../sports/players/PlayerProfileImage";
import { getPlayerArcDetails } from "../events/playerCards";
import type { LobbyPlayer } from "../events/players";
import { getPlayerJerseyNumber } from "../events/playerTexts";
import { leagueConfigSelector, useLeagueConfigsStore } from "../leagues/leagueConfigs";
import { SingleProjectionIcon } from "../players/SingleProjectionIcon";
import { badgePlaces, groupSize, iconPlaces } from "./card/fan";

function PlayerIcon({ player, place }: { player: LobbyPlayer; place: ViewStyle }) {
  const { league, team } = player;
  const { leagueColor, leagueIcon } = useLeagueConfigsStore(useEqual(leagueConfigSelector(league)));
  const { teamLogo, arcText } = getPlayerArcDetails(player, league, team);
  return (
    <View style={[styles.icon, place]}>
      <PlayerProfileImage
        playerImageUrl={player.icon}
        teamImageUrl={teamLogo ?? leagueIcon}
        teamColor={team?.color ?? leagueColor}
        teamSecondaryColor={team?.secondaryColor}
        arcText={arcText}
        playerNumber={getPlayerJerseyNumber(league, player.jerseyNumber)}
        league={league}
      />
    </View>
  );
}

type Props = {
  playerIconsDetails: readonly { player: LobbyPlayer }[];
  hasBoostedProjections: boolean;
  /** Of the group itself, which is 64 by 56. */
  scaleStyle?: StyleProp<ViewStyle>;
  /** Of the room that it takes. */
  containerDimensions?: { width: number; height: number };
};

/** The first three players of a lineup, like cards in a hand. */
export function PlayersIconsGroup({
  playerIconsDetails,
  hasBoostedProjections,
  scaleStyle,
  containerDimensions,
}: Props) {
  const players = playerIconsDetails.slice(0, iconPlaces.length);
  const places = iconPlaces[players.length - 1];
  if (!places) return null;
  return (
    <View style={containerDimensions}>
      <View style={[groupSize, scaleStyle]}>
        {players.map(({ player }, index) => (
          <PlayerIcon key={player.id} player={player} place={places[index]} />
        ))}
        {hasBoostedProjections ? (
          <View style={[styles.badge, badgePlaces[players.length - 1]]}>
            <SingleProjectionIcon selectedProjection={{ type: "BOOSTED" }} showLevels={false} />
          </View>
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  icon: { position: "absolute", borderRadius: 10 },
  badge: { position: "absolute", zIndex: 4, boxShadow: "0 2px 8px rgba(0, 0, 0, 0.8)", borderRadius: 6 },
});
