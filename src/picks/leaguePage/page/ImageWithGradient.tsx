import type { ComponentProps } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { LinearGradient } from "../../../design/primitives/LinearGradient";
import { Picture } from "../../../design/primitives/Picture";
import { designSystem } from "../../../design/tokens/designSystem";

export const EVENT_HEADER_HERO_IMAGE_HEIGHT = 250;

type Gradient = ComponentProps<typeof LinearGradient>;

type Props = Omit<ComponentProps<typeof Picture>, "width" | "height"> & {
  gradientColors?: Gradient["colors"];
  gradientStart?: Gradient["start"];
  gradientEnd?: Gradient["end"];
};

/** A picture across the window that fades into the page. */
export function ImageWithGradient({
  gradientColors = ["rgba(0,0,0,0.00)", designSystem.colors.gray8],
  gradientStart = { x: 0, y: 0 },
  gradientEnd = { x: 0, y: 1 },
  ...picture
}: Props) {
  const { width } = useWindowDimensions();
  return (
    <View>
      <Picture fit="cover" {...picture} width={width} height={EVENT_HEADER_HERO_IMAGE_HEIGHT} />
      <LinearGradient
        colors={gradientColors}
        start={gradientStart}
        end={gradientEnd}
        width={width}
        height={EVENT_HEADER_HERO_IMAGE_HEIGHT}
        style={StyleSheet.absoluteFill}
      />
    </View>
  );
}
