import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { PlayerProfileImage } from "../../sports/players/PlayerProfileImage";
import type { LobbyPlayer } from "../events/players";
import { usePlayerPicture } from "../leagues/playerPicture";
import { SingleProjectionIcon } from "../players/ProjectionBadges";

const groupSize = { width: 64, height: 56 };

/** The unscaled height of a player's picture. */
const PICTURE_HEIGHT = 68;

type IconLayout = {
  /** The upper left corner, before the picture is rotated and scaled around its centre. */
  at: [left: number, top: number];
  /** Moves a smaller picture back towards that corner. A transform, because it isn't rounded to whole pixels. */
  shift: [x: number, y: number];
  degrees: number;
  height: number;
  zIndex: number;
  shadow: string;
};

const layOutIcon = ({
  at: [left, top],
  shift: [translateX, translateY],
  degrees,
  height,
  zIndex,
  shadow,
}: IconLayout) =>
  ({
    left,
    top,
    zIndex,
    boxShadow: shadow,
    transform: [{ translateX }, { translateY }, { rotate: `${degrees}deg` }, { scale: height / PICTURE_HEIGHT }],
  }) satisfies ViewStyle;

const shadow = (opacity: number) => `0 2px 8px rgba(0, 0, 0, ${opacity})`;

/** The positions of the icons for one, two and three players. */
const iconStylesByCount: ViewStyle[][] = [
  [layOutIcon({ at: [8, -6], shift: [0, 0], degrees: 0, height: 50, zIndex: 1, shadow: shadow(0.8) })],
  [
    layOutIcon({ at: [4, 3], shift: [-10.2, -9.9], degrees: -10, height: 44, zIndex: 1, shadow: shadow(0.8) }),
    layOutIcon({
      at: [28.25, 7.5],
      shift: [-8.4, -12.1],
      degrees: 15,
      height: 44,
      zIndex: -1,
      shadow: shadow(0.4),
    }),
  ],
  [
    layOutIcon({ at: [7, 3], shift: [-6.4, -9.1], degrees: -20, height: 50, zIndex: 3, shadow: shadow(0.8) }),
    layOutIcon({ at: [18, 3], shift: [-8.5, -12], degrees: 5, height: 44, zIndex: 2, shadow: shadow(0.4) }),
    layOutIcon({ at: [29, 7], shift: [-10.6, -15], degrees: 30, height: 38, zIndex: 1, shadow: shadow(0.2) }),
  ],
];

/** The positions of the badge for boosted picks. */
const badgeStylesByCount: ViewStyle[] = [
  { left: 23, top: 30 },
  { left: 23, top: 30 },
  { left: 40, top: 30 },
];

const PlayerIcon = ({ player, iconStyle }: { player: LobbyPlayer; iconStyle: ViewStyle }) => (
  <View style={[styles.icon, iconStyle]}>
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
  const players = playerIconsDetails.slice(0, iconStylesByCount.length);
  const iconStyles = iconStylesByCount[players.length - 1];
  if (!iconStyles) return null;
  return (
    <View style={containerDimensions}>
      <View style={[groupSize, scaleStyle]}>
        {players.map(({ player }, index) => (
          <PlayerIcon key={player.id} player={player} iconStyle={iconStyles[index]} />
        ))}
        {hasBoostedProjections ? (
          <View style={[styles.badge, badgeStylesByCount[players.length - 1]]}>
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
