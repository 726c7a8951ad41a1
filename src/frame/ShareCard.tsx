import type { ComponentRef, PropsWithChildren, Ref } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { getRadialGradientStyle, RadialBackdrop } from "../design/primitives/RadialBackdrop";
import { common } from "../design/tokens/common";
import { designSystem } from "../design/tokens/designSystem";
import { Header, type ShareCardHeaderProps } from "./ShareCardHeader";

type Props = PropsWithChildren<ShareCardHeaderProps> & { ref: Ref<ComponentRef<typeof View>> };

/** What a user shares of an entry or a bet, as it is drawn into the picture: `captureCard` takes its `ref`. */
export function ShareCard({ ref, children, ...header }: Props) {
  const { width } = useWindowDimensions();
  return (
    // Android would leave out a view that draws nothing by itself.
    <View ref={ref} collapsable={false} style={styles.card}>
      <View style={[StyleSheet.absoluteFill, styles.ground]}>
        {/* In a wide browser window the card is narrower than that. */}
        <RadialBackdrop style={getRadialGradientStyle(Math.min(width, common.narrow.maxWidth))} />
      </View>
      <Header {...header} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { backgroundColor: designSystem.colors.gray8, overflow: "hidden" },
  ground: { pointerEvents: "none" },
});
