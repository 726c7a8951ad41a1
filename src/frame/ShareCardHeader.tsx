import type { ReactElement } from "react";
import { StyleSheet } from "react-native";
import { Box, Row } from "../design/primitives/Box";
import { Separator } from "../design/screen/Separator";
import type { Product } from "../foundation/product";
import { ProductLettering } from "./ProductLettering";
import { Wordmark } from "./Wordmark";

export type ShareCardHeaderProps = {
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
    <Box style={styles.corner}>{corner}</Box>
  </Row>
);

const styles = StyleSheet.create({ corner: { position: "absolute", top: 16, right: 16 } });
