import { StyleSheet } from "react-native";
import { Box, SizedBox, TouchableBox } from "../../design/primitives/Box";
import { RadioItem } from "../../design/primitives/RadioItem";
import { Text } from "../../design/primitives/Text";
import { useModals } from "../../design/sheets/useModals";
import { Product } from "../../foundation/product";
import { useTranslation } from "../../foundation/texts/texts";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { changeProduct } from "./changeProduct";
import { useOfferedProducts } from "./useOfferedProducts";

const listed = [Product.Pickem, Product.Sportsbook] as const;

type Props = { product: Exclude<Product, "none">; selected: boolean; onPress: () => void };

export function GameOption({ product, selected, onPress }: Props) {
  const { t } = useTranslation("product_switch");
  return (
    <TouchableBox
      role="radio"
      aria-checked={selected}
      onPress={onPress}
      flexDirection="row"
      alignItems="center"
      gap="s16"
      padding="s16"
      borderRadius="r16"
      borderColor={selected ? "white" : "gray5"}
      style={styles.card}
    >
      <Box flex={1} gap="s4">
        <Text variant="titleLarge">{t(`${product}.title`)}</Text>
        <Text variant="bodyMedium" color="gray2">
          {t(`${product}.description`)}
        </Text>
      </Box>
      <RadioItem selected={selected} />
    </TouchableBox>
  );
}

const styles = StyleSheet.create({ card: { borderWidth: 2 } });

export type ProductChoice = {
  additionalDescription?: string;
  /** Takes the chosen product, instead of a change to it. */
  customCallback?: (product: Product) => void;
};

/** The products to choose from, in a sheet that closes with the choice. */
export function ProductSwitcherModalList({ additionalDescription, customCallback = changeProduct }: ProductChoice) {
  const played = useJurisdictionStore((state) => state.product);
  const offered = useOfferedProducts();
  const { dismissAll } = useModals();
  return (
    <Box>
      {additionalDescription ? (
        <>
          <Text textAlign="center">{additionalDescription}</Text>
          <SizedBox value={24} />
        </>
      ) : null}
      <Box gap="s12" role="radiogroup">
        {listed
          .filter((product) => offered.includes(product))
          .map((product) => (
            <GameOption
              key={product}
              product={product}
              selected={product === played}
              onPress={() => dismissAll(() => customCallback(product))}
            />
          ))}
      </Box>
    </Box>
  );
}
