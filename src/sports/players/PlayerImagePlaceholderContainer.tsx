import { memo, useEffect } from "react";
import { View } from "react-native";
import { VectorPicture } from "../../design/primitives/VectorPicture";
import { silhouettes } from "./drawings";

type Props = {
  placeholderSize: { width: number; height: number };
  marginTop?: number;
  /** Fades the silhouette out at its edge, like a photo. */
  masked?: boolean;
  onLoad?: () => void;
};

/** A silhouette for players without a photo. */
export const PlayerImagePlaceholderContainer = memo(function PlayerImagePlaceholderContainer({
  placeholderSize,
  marginTop,
  masked = false,
  onLoad,
}: Props) {
  useEffect(() => onLoad?.(), [onLoad]);
  return (
    <View style={{ marginTop }}>
      <VectorPicture drawing={masked ? silhouettes.masked : silhouettes.plain} {...placeholderSize} />
    </View>
  );
});
