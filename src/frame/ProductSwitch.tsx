import { useFocusEffect, useNavigation } from "@react-navigation/native";
import { useCallback, useState } from "react";
import { Animated, Pressable, StyleSheet } from "react-native";
import { LogoMarkIcon } from "../design/icons/LogoMarkIcon";
import { animationConfig } from "../design/inputs/Switch";
import { Row, SizedBox } from "../design/primitives/Box";
import { ScreenReaderText, Text } from "../design/primitives/Text";
import { designSystem } from "../design/tokens/designSystem";
import { Product } from "../foundation/product";
import { productNames, useOfferedProductTypes } from "../session/state/activeProduct";
import { useJurisdictionStore } from "../session/state/jurisdictionStore";
import { ProductLogo } from "./Wordmark";

const products = [Product.Pickem, Product.Sportsbook] as const;

const SWITCH_WIDTH = 234;
const THUMB_WIDTH = 113;
const THUMB_MARGIN = 4;

type Props = {
  activeProduct: Product;
  /** Called on every press, even on the active product. The thumb only moves when `activeProduct` changes. */
  onPressValue: (product: Product) => void;
};

export function ProductSwitch({ activeProduct, onPressValue }: Props) {
  const [position] = useState(() => new Animated.Value(activeProduct === Product.Sportsbook ? 1 : 0));
  // Waits until the screen is focused, so that the user sees the thumb move.
  useFocusEffect(
    useCallback(() => {
      if (activeProduct === Product.None) return;
      const toValue = activeProduct === Product.Sportsbook ? 1 : 0;
      Animated.spring(position, { ...animationConfig, toValue }).start();
    }, [activeProduct, position]),
  );
  const translateX = position.interpolate({
    inputRange: [0, 1],
    outputRange: [THUMB_MARGIN, SWITCH_WIDTH - THUMB_WIDTH - THUMB_MARGIN],
    extrapolate: "clamp",
  });
  return (
    <Row role="radiogroup" style={styles.pill}>
      <Animated.View style={[styles.thumb, { transform: [{ translateX }] }]} />
      {products.map((product) => (
        <Pressable
          key={product}
          role="radio"
          aria-checked={product === activeProduct}
          testID={`productSwitch-${product}`}
          onPress={() => onPressValue(product)}
          style={styles.half}
        >
          <Text variant="labelLarge" color={product === activeProduct ? "gray1" : "gray2"}>
            {productNames[product]}
          </Text>
        </Pressable>
      ))}
    </Row>
  );
}

const { gray4, gray6 } = designSystem.colors;

const styles = StyleSheet.create({
  pill: { width: SWITCH_WIDTH, height: 44, borderRadius: 22, backgroundColor: gray6 },
  half: { flex: 1, height: 44, alignItems: "center", justifyContent: "center" },
  thumb: {
    position: "absolute",
    top: THUMB_MARGIN,
    left: 0,
    width: THUMB_WIDTH,
    height: 36,
    borderRadius: 18,
    backgroundColor: gray4,
  },
});

export const PRODUCT_SWITCH_BUTTON_HEIGHT = 60;

/** The top of both lobbies: a switch to the other product, or the name of the only one. */
export function LobbyProductSwitchButton() {
  const navigation = useNavigation();
  const currentProduct = useJurisdictionStore((state) => state.product);
  const canSwitch = useOfferedProductTypes().length > 1;
  const switchTo = (product: Product) => {
    if (product !== currentProduct) navigation.navigate("ProductTransitionScreen", { product });
  };
  return (
    <Row
      height={PRODUCT_SWITCH_BUTTON_HEIGHT}
      alignItems="center"
      justifyContent={canSwitch ? "space-between" : "center"}
      paddingHorizontal="s16"
      testID={canSwitch ? undefined : `activeProduct-${currentProduct}`}
    >
      <ScreenReaderText role="heading">{productNames[currentProduct]}</ScreenReaderText>
      {canSwitch ? (
        <>
          <LogoMarkIcon />
          <ProductSwitch activeProduct={currentProduct} onPressValue={switchTo} />
          {/* As wide as the logo, so that the switch is centred. */}
          <SizedBox value={24} />
        </>
      ) : (
        <ProductLogo product={currentProduct} />
      )}
    </Row>
  );
}
