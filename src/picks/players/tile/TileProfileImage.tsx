import { useCallback, useState } from "react";
import { StyleSheet, View } from "react-native";
import { Picture } from "../../../design/primitives/Picture";
import { Text } from "../../../design/primitives/Text";
import type { ColorName } from "../../../design/tokens/designSystem";
import { useOswald } from "../../../design/tokens/typefaces";
import { League } from "../../../foundation/graphql/enumerations";
import { isCollegeSport, isPGA } from "../../../sports/fantasy/leagues";
import { CollegeBasketballShirt } from "../../../sports/players/CollegeBasketballShirt";
import { CollegeFootballShirt, CollegeFootballShirtBackground } from "../../../sports/players/CollegeFootballShirt";
import { TilePlayerImageCanvas } from "../../../sports/players/PlayerImageCanvas";
import { PlayerImagePlaceholderContainer } from "../../../sports/players/PlayerImagePlaceholderContainer";
import type { PlayerPicture } from "../../../sports/players/playerPicture";
import { isPlayerImgPlaceholder } from "../../../sports/players/playerPicture";
import type { Projection } from "../../events/events";
import { SingleProjectionIcon } from "../ProjectionBadges";

export const tilePaddingTop = 16;
export const tilePaddingHorizontal = 12;
export const borderWidth = 1;
/** The height of the picture's area, without padding. */
export const containerHeight = 75;
export const playerImageSize = { width: 72, height: 72 };
export const playerImageYOffset = 18;
export const jerseyNumberTopOffset = 19;

type LogoProps = { teamImageSource?: string | null; isPGAOrCollegeSport: boolean; arcText?: string | null };

const PlayerTileLogo = ({ teamImageSource, isPGAOrCollegeSport, arcText }: LogoProps) =>
  isPGAOrCollegeSport ? (
    <Text variant="labelMedium" color="white">
      {arcText}
    </Text>
  ) : (
    <Picture source={teamImageSource} width={24} height={24} />
  );

type ShirtProps = { picture: PlayerPicture; number: number };

function Shirt({ picture: { league, teamColor, teamSecondaryColor: secondaryColor }, number }: ShirtProps) {
  const fontFamily = useOswald();
  const colors = { teamColor, secondaryColor };
  return (
    <View>
      {league === League.Cbb ? (
        <CollegeBasketballShirt {...colors} />
      ) : (
        <>
          <CollegeFootballShirtBackground />
          <CollegeFootballShirt {...colors} />
        </>
      )}
      <Text variant="titleLarge" color="white" textAlign="center" style={[styles.number, { fontFamily }]}>
        {number}
      </Text>
    </View>
  );
}

type Props = {
  picture: PlayerPicture;
  bgColor: ColorName;
  selectedProjection: Projection;
};

/** The upper part of a tile: the player's picture, the projection's badge and the team's logo. College players have a
 * shirt instead of a picture. */
export function TileProfileImage({ picture, bgColor, selectedProjection }: Props) {
  const { playerImageUrl, teamImageUrl, teamColor, arcText, playerNumber, league } = picture;
  const [hasFailed, setHasFailed] = useState(false);
  const onError = useCallback(() => setHasFailed(true), []);
  const isPlaceholder = hasFailed || isPlayerImgPlaceholder(playerImageUrl);
  // Only the pictures of college players have a number.
  const hasShirt = typeof playerNumber === "number";
  return (
    <View style={styles.area}>
      <View style={styles.canvas}>
        <TilePlayerImageCanvas
          teamColor={teamColor}
          bgColor={bgColor}
          source={playerImageUrl}
          hideImage={isPlaceholder || hasShirt}
          onError={onError}
        />
      </View>
      {hasShirt ? (
        <Shirt picture={picture} number={playerNumber} />
      ) : isPlaceholder ? (
        <PlayerImagePlaceholderContainer placeholderSize={playerImageSize} masked />
      ) : null}
      <View style={styles.logo}>
        <PlayerTileLogo
          teamImageSource={teamImageUrl}
          isPGAOrCollegeSport={isPGA(league) || isCollegeSport(league)}
          arcText={arcText}
        />
      </View>
      <View style={styles.badge}>
        <SingleProjectionIcon selectedProjection={selectedProjection} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { height: containerHeight, alignSelf: "stretch", alignItems: "center" },
  /** Covers the tile's padding and border. */
  canvas: {
    position: "absolute",
    top: -(tilePaddingTop + borderWidth),
    left: 0,
    right: 0,
    height: containerHeight + playerImageYOffset + borderWidth,
  },
  number: { position: "absolute", top: jerseyNumberTopOffset, left: 0, right: 0 },
  logo: { position: "absolute", top: -4, right: 12 },
  badge: { position: "absolute", top: -4, left: 12 },
});
