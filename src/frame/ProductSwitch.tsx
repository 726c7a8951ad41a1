import { useFocusEffect } from "@react-navigation/native";
import { useCallback, useState } from "react";
import { Animated, Pressable, StyleSheet } from "react-native";
import { animationConfig } from "../design/inputs/Switch";
import { Row } from "../design/primitives/Box";
import { Text } from "../design/primitives/Text";
import { designSystem } from "../design/tokens/designSystem";
import { Product } from "../foundation/product";
import { productNames } from "../session/state/activeProduct";

const halves = [Product.Pickem, Product.Sportsbook] as const;

type Props = {
  activeProduct: Product;
  /** Hears of every press, also on the active product. The thumb moves only with `activeProduct`. */
  onPressValue: (product: Product) => void;
};

/** Shows which of the two products is active, and offers the other. */
export function ProductSwitch({ activeProduct, onPressValue }: Props) {
  const [position] = useState(() => new Animated.Value(activeProduct === Product.Sportsbook ? 1 : 0));
  useFocusEffect(
    useCallback(() => {
      if (activeProduct === Product.None) return;
      const toValue = activeProduct === Product.Sportsbook ? 1 : 0;
      Animated.spring(position, { ...animationConfig, toValue }).start();
    }, [activeProduct, position]),
  );
  const translateX = position.interpolate({ inputRange: [0, 1], outputRange: [4, 117], extrapolate: "clamp" });
  return (
    <Row role="radiogroup" style={styles.pill}>
      <Animated.View style={[styles.thumb, { transform: [{ translateX }] }]} />
      {halves.map((product) => (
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
  pill: { width: 234, height: 44, borderRadius: 22, backgroundColor: gray6 },
  half: { flex: 1, height: 44, alignItems: "center", justifyContent: "center" },
  thumb: { position: "absolute", top: 4, left: 0, width: 113, height: 36, borderRadius: 18, backgroundColor: gray4 },
});
