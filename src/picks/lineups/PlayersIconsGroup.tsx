import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { PlayerProfileImage } from "../../sports/players/PlayerProfileImage";
import type { LobbyPlayer } from "../events/players";
import { usePlayerPicture } from "../leagues/playerPicture";
import { SingleProjectionIcon } from "../players/ProjectionBadges";

const groupSize = { width: 64, height: 56 };

type Place = {
  at: [left: number, top: number];
  moved: [x: number, y: number];
  degrees: number;
  scale: number;
  zIndex: number;
  shadow: string;
};

const place = ({ at: [left, top], moved: [translateX, translateY], degrees, scale, zIndex, shadow }: Place) =>
  ({
    left,
    top,
    zIndex,
    boxShadow: shadow,
    transform: [{ translateX }, { translateY }, { rotate: `${degrees}deg` }, { scale }],
  }) satisfies ViewStyle;

const shadow = (opacity: number) => `0 2px 8px rgba(0, 0, 0, ${opacity})`;

/** The positions of the icons for one, two and three players. */
const iconPlaces: ViewStyle[][] = [
  [place({ at: [8, -6], moved: [0, 0], degrees: 0, scale: 25 / 34, zIndex: 1, shadow: shadow(0.8) })],
  [
    place({ at: [4, 3], moved: [-10.2, -9.9], degrees: -10, scale: 22 / 34, zIndex: 1, shadow: shadow(0.8) }),
    place({ at: [28.25, 7.5], moved: [-8.4, -12.1], degrees: 15, scale: 22 / 34, zIndex: -1, shadow: shadow(0.4) }),
  ],
  [
    place({ at: [7, 3], moved: [-6.4, -9.1], degrees: -20, scale: 25 / 34, zIndex: 3, shadow: shadow(0.8) }),
    place({ at: [18, 3], moved: [-8.5, -12], degrees: 5, scale: 22 / 34, zIndex: 2, shadow: shadow(0.4) }),
    place({ at: [29, 7], moved: [-10.6, -15], degrees: 30, scale: 19 / 34, zIndex: 1, shadow: shadow(0.2) }),
  ],
];

/** The positions of the badge for boosted picks. */
const badgePlaces: ViewStyle[] = [
  { left: 23, top: 30 },
  { left: 23, top: 30 },
  { left: 40, top: 30 },
];

const PlayerIcon = ({ player, place }: { player: LobbyPlayer; place: ViewStyle }) => (
  <View style={[styles.icon, place]}>
    <PlayerProfileImage {...usePlayerPicture(player, player.league, player.team)} />
  </View>
);

type Props = {
  playerIconsDetails: readonly { player: LobbyPlayer }[];
  hasBoostedProjections: boolean;
  /** Scales the group, which is 64 by 56. */
  scaleStyle?: StyleProp<ViewStyle>;
  /** The size of the group in the layout. */
  containerDimensions?: { width: number; height: number };
};

/** The first three players of a lineup, fanned out like cards. */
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
