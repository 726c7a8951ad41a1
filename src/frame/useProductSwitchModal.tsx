import { StyleSheet } from "react-native";
import { Box, SizedBox, TouchableBox } from "../design/primitives/Box";
import { RadioItem } from "../design/primitives/RadioItem";
import { Text } from "../design/primitives/Text";
import { useAlerts } from "../design/sheets/useAlerts";
import { useModals } from "../design/sheets/useModals";
import { runAfterInteractions } from "../foundation/effects/scheduling";
import { logger } from "../foundation/logging/logger";
import { Product } from "../foundation/product";
import { useTranslation } from "../foundation/texts/texts";
import { useOfferedProductTypes } from "../session/state/activeProduct";
import { useJurisdictionStore } from "../session/state/jurisdictionStore";
import { navigate } from "./navigation/navigationRef";

/** Opens a product's home. `None` opens the home of Picks. */
export const changeProduct = (product: Product) =>
  runAfterInteractions(() =>
    navigate("ProductTransitionScreen", { product: product === Product.None ? Product.Pickem : product }),
  );

const listedProducts = [Product.Pickem, Product.Sportsbook] as const;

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

type ProductChoice = {
  additionalDescription?: string;
  /** Called with the chosen product, instead of switching to it. */
  customCallback?: (product: Product) => void;
};

/** The content of a sheet that lists the products, and closes when one is chosen. */
export function ProductSwitcherModalList({ additionalDescription, customCallback = changeProduct }: ProductChoice) {
  const currentProduct = useJurisdictionStore((state) => state.product);
  const offered = useOfferedProductTypes();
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
        {listedProducts
          .filter((product) => offered.includes(product))
          .map((product) => (
            <GameOption
              key={product}
              product={product}
              selected={product === currentProduct}
              onPress={() => dismissAll(() => customCallback(product))}
            />
          ))}
      </Box>
    </Box>
  );
}

type SwitcherOptions = ProductChoice & { title?: string };

export function useProductSwitchModal() {
  const { showInfoSheet } = useAlerts();
  const availableProducts = useOfferedProductTypes();
  const switchingAvailable = availableProducts.length > 1;

  const showSwitcher = ({ title = "Gameplay", ...choice }: SwitcherOptions = {}) => {
    if (switchingAvailable) showInfoSheet({ title, description: <ProductSwitcherModalList {...choice} /> });
    else logger.warn("Trying to show the ProductSwitcher with only one available product", availableProducts);
  };

  return {
    availableProducts,
    switchingAvailable,
    showSwitcher,
    /** Lets the user choose a product. If the state offers only one, that one is chosen at once. */
    handleSwitchNavigation(options: SwitcherOptions = {}) {
      if (switchingAvailable) return showSwitcher(options);
      const [product = Product.Pickem] = availableProducts;
      if (options.customCallback) options.customCallback(product);
      // No sheet has to close first, so there is no need to wait for its animation, as `changeProduct` does.
      else navigate("ProductTransitionScreen", { product });
    },
    changeProduct,
  };
}
