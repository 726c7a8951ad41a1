import type { ComponentRef, PropsWithChildren, ReactElement, Ref } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { Box, Row } from "../design/primitives/Box";
import { getRadialGradientStyle, RadialBackdrop } from "../design/primitives/RadialBackdrop";
import { Separator } from "../design/screen/LineSeparator";
import { common } from "../design/tokens/common";
import { designSystem } from "../design/tokens/designSystem";
import type { Product } from "../foundation/product";
import { ProductLettering } from "./ProductLettering";
import { Wordmark } from "./Wordmark";

type ShareCardHeaderProps = {
  product: Product;
  /** What stands in the upper right corner. */
  corner?: ReactElement;
};

/** Heads the picture that a user shares of an entry or a bet. */
export const Header = ({ product, corner }: ShareCardHeaderProps) => (
  <Row alignItems="center" justifyContent="center" gap="s8" padding="s16">
    <Wordmark width={69} height={22} />
    <Separator light vertical height={22} />
    <ProductLettering product={product} height={16} />
    <Box style={headerStyles.corner}>{corner}</Box>
  </Row>
);

const headerStyles = StyleSheet.create({ corner: { position: "absolute", top: 16, right: 16 } });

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
