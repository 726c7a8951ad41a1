import { memo, useEffect } from "react";
import { View } from "react-native";
import { VectorPicture } from "../../design/primitives/VectorPicture";
import { silhouettes } from "./drawings";

type Props = {
  placeholderSize: { width: number; height: number };
  marginTop?: number;
  /** Lets the silhouette fade out as a photo would. */
  masked?: boolean;
  /** Told when the silhouette is first shown. */
  onLoad?: () => void;
};

/** Stands in for a player's missing photo. */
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
