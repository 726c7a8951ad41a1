import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { softCircleGradient } from "../../design/primitives/softCircle";
import { type ColorName, designSystem, withOpacity } from "../../design/tokens/designSystem";
import { cardBorderWidth, glowCircles, photoCircles, type SizeVariant, sizes, tile } from "./cardMeasures";
import { FadedPhoto } from "./photo/FadedPhoto";
import { useCanvasImageCache } from "./useCanvasImageCache";

type Props = {
  teamColor?: string | null;
  /** The glow's colour when the team has none. */
  bgColor: ColorName;
  /** The photo's URL. */
  source?: string | null;
  /** Shows only the glow. */
  hideImage?: boolean;
  variant?: SizeVariant;
  onLoad?: () => void;
  onError?: (error: Error) => void;
};

/** A player's photo over a glow in the team's colour. */
export const PlayerImageCanvas = memo(function PlayerImageCanvas({
  teamColor,
  bgColor,
  source,
  hideImage = false,
  variant = "small",
  onLoad,
  onError,
}: Props) {
  const photo = useCanvasImageCache({ url: hideImage ? undefined : source, onLoad, onError });
  const { width, height } = sizes[variant];
  const color = teamColor || designSystem.colors[bgColor];
  return (
    <View
      style={[
        styles.canvas,
        {
          width: width + 2 * cardBorderWidth,
          height: height + 2 * cardBorderWidth,
          backgroundImage: softCircleGradient(glowCircles[variant], (opacity) => withOpacity(color, opacity)),
        },
      ]}
    >
      {photo && !hideImage && <FadedPhoto source={photo} size={width} circle={photoCircles[variant]} />}
    </View>
  );
});

const styles = StyleSheet.create({
  canvas: { position: "absolute", top: 0, left: -cardBorderWidth },
});

type TileProps = {
  teamColor?: string | null;
  /** The glow's colour when the team has none. */
  bgColor: ColorName;
  /** The photo's URL. */
  source?: string | null;
  /** Shows only the glow. */
  hideImage?: boolean;
  onError?: (error: Error) => void;
};

/** Fills its parent with a glow in the team's colour from the upper right, and a player's photo in the middle. */
export const TilePlayerImageCanvas = memo(function TilePlayerImageCanvas({
  teamColor,
  bgColor,
  source,
  hideImage = false,
  onError,
}: TileProps) {
  const photo = useCanvasImageCache({ url: hideImage ? undefined : source, onError });
  const color = teamColor || designSystem.colors[bgColor];
  const glow = softCircleGradient(tile.glow, (opacity) => withOpacity(color, opacity / 2));
  return (
    <View style={tileStyles.canvas}>
      <View style={[tileStyles.glow, { backgroundImage: glow }]} />
      {photo && !hideImage && <FadedPhoto source={photo} size={tile.photoSize} circle={tile.photo} />}
    </View>
  );
});

const tileStyles = StyleSheet.create({
  canvas: { flex: 1, alignItems: "center", paddingTop: tile.photoTop, pointerEvents: "none" },
  glow: { position: "absolute", top: 0, right: 0, width: tile.glowWidth, bottom: 0 },
});
