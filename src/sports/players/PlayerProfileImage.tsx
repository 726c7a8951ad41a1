import { useCallback, useEffect, useRef, useState } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Picture } from "../../design/primitives/Picture";
import { Text } from "../../design/primitives/Text";
import { VectorPicture } from "../../design/primitives/VectorPicture";
import { type ColorName, designSystem, withOpacity } from "../../design/tokens/designSystem";
import { useOswald } from "../../design/tokens/typefaces";
import { CollegeSports } from "./CollegeSports";
import {
  arcTextFontStyle,
  borderRadii,
  cardBorderWidth,
  placeholderSizes,
  type SizeVariant,
  sizes,
  teamLogoPositions,
  teamLogoSizes,
  textSeparatorWidths,
} from "./cardMeasures";
import { silhouettes } from "./drawings";
import { PlayerImageCanvas } from "./PlayerImageCanvas";
import type { PlayerPicture } from "./playerPicture";
import { isPlayerImgPlaceholder } from "./playerPicture";

type Props = PlayerPicture & {
  /** Called when the card's pictures have loaded, unless the photo was cached or is missing. */
  onLoadImage?: () => void;
  imageVariant?: SizeVariant;
  style?: StyleProp<ViewStyle>;
  /** The size of the card only. Its contents keep theirs. */
  customSize?: { width: number; height: number };
  bgColor?: ColorName;
};

/** A number or photo, and a text or logo. */
const PART_COUNT = 2;

/**
 * Calls `onLoaded` once both parts of a card have loaded. Returns a function to call for each picture that has loaded. A part that is a
 * text or a number has loaded from the start.
 */
function useLoadedParts(isLoadedFromStart: [player: boolean, team: boolean], onLoaded?: () => void) {
  const loadedCount = useRef(isLoadedFromStart.filter(Boolean).length);
  useEffect(() => {
    if (loadedCount.current === PART_COUNT) onLoaded?.();
  }, [onLoaded]);
  return useCallback(() => {
    loadedCount.current += 1;
    if (loadedCount.current === PART_COUNT) onLoaded?.();
  }, [onLoaded]);
}

/** A player's card: photo, number or silhouette over the team's colour, with the team's logo at the bottom. */
export function PlayerProfileImage({
  playerImageUrl,
  teamImageUrl,
  onLoadImage,
  imageVariant = "small",
  style,
  customSize,
  teamColor,
  teamSecondaryColor,
  bgColor = "gray6",
  arcText,
  playerNumber,
  league,
}: Props) {
  const [failedUrl, setFailedUrl] = useState<Props["playerImageUrl"]>();
  const hasNumber = typeof playerNumber === "number";
  const onPartLoaded = useLoadedParts([hasNumber, !!arcText], onLoadImage);
  const onPhotoFailed = useCallback(() => setFailedUrl(playerImageUrl), [playerImageUrl]);
  const oswald = useOswald();

  const isPhotoMissing = isPlayerImgPlaceholder(playerImageUrl) || failedUrl === playerImageUrl;
  const size = customSize ?? sizes[imageVariant];
  const logoSize = teamLogoSizes[imageVariant];
  return (
    <View
      style={[
        style,
        styles.card,
        size,
        { borderRadius: borderRadii[imageVariant], backgroundColor: designSystem.colors[bgColor] },
      ]}
    >
      <PlayerImageCanvas
        teamColor={teamColor}
        bgColor={bgColor}
        source={playerImageUrl}
        hideImage={isPhotoMissing || hasNumber}
        variant={imageVariant}
        onLoad={onPartLoaded}
        onError={onPhotoFailed}
      />
      <View style={styles.player}>
        {hasNumber ? (
          <CollegeSports
            imageVariant={imageVariant}
            playerNumber={playerNumber}
            league={league}
            teamColor={teamColor}
            teamSecondaryColor={teamSecondaryColor}
            width={size.width}
          />
        ) : (
          isPhotoMissing && (
            <VectorPicture
              drawing={imageVariant === "extra-large" ? silhouettes.large : silhouettes.masked}
              {...placeholderSizes[imageVariant]}
            />
          )
        )}
      </View>
      <View style={[styles.footer, { bottom: teamLogoPositions[imageVariant] }]}>
        {arcText ? (
          <>
            {hasNumber && imageVariant !== "extra-large" && (
              <View
                style={[
                  styles.separator,
                  {
                    width: textSeparatorWidths[imageVariant],
                    backgroundColor: teamSecondaryColor || designSystem.colors.white,
                  },
                ]}
              />
            )}
            <Text
              style={[
                arcTextFontStyle[imageVariant],
                { fontFamily: oswald, marginBottom: imageVariant === "extra-large" ? 4 : 0 },
              ]}
            >
              {arcText}
            </Text>
          </>
        ) : (
          <Picture source={teamImageUrl} width={logoSize} height={logoSize} onLoad={onPartLoaded} />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    overflow: "hidden",
    borderCurve: "continuous",
    borderWidth: cardBorderWidth,
    borderColor: withOpacity(designSystem.colors.white, "0.03"),
  },
  player: { position: "absolute", top: 0, left: 0, right: 0, alignItems: "center" },
  footer: { position: "absolute", left: 0, right: 0, alignItems: "center" },
  separator: { height: 2, borderRadius: 10, marginVertical: 6 },
});
