import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { PlayerProfileImage } from "../../sports/players/PlayerProfileImage";
import type { LobbyPlayer } from "../events/players";
import { usePlayerPicture } from "../leagues/playerPicture";
import { SingleProjectionIcon } from "../players/SingleProjectionIcon";
import { badgePlaces, groupSize, iconPlaces } from "./card/fan";

const PlayerIcon = ({ player, place }: { player: LobbyPlayer; place: ViewStyle }) => (
  <View style={[styles.icon, place]}>
    <PlayerProfileImage {...usePlayerPicture(player, player.league, player.team)} />
  </View>
);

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
