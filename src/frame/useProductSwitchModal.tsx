import { useAlerts } from "../design/sheets/useAlerts";
import { logger } from "../foundation/logging/logger";
import { Product } from "../foundation/product";
import { navigate } from "./navigation/navigationRef";
import { changeProduct } from "./products/changeProduct";
import { type ProductChoice, ProductSwitcherModalList } from "./products/ProductSwitcherModalList";
import { useOfferedProducts } from "./products/useOfferedProducts";

type SwitcherOptions = ProductChoice & { title?: string };

/** The products that the state offers, and the ways to another one. */
export function useProductSwitchModal() {
  const { showInfoSheet } = useAlerts();
  const availableProducts = useOfferedProducts();
  const switchingAvailable = availableProducts.length > 1;

  const showSwitcher = ({ title = "Gameplay", ...choice }: SwitcherOptions = {}) => {
    if (switchingAvailable) showInfoSheet({ title, description: <ProductSwitcherModalList {...choice} /> });
    else logger.warn("Trying to show the ProductSwitcher with only one available product", availableProducts);
  };

  return {
    availableProducts,
    switchingAvailable,
    showSwitcher,
    /** Lets the user choose, or goes on with the one product that there is. */
    handleSwitchNavigation(options: SwitcherOptions = {}) {
      if (switchingAvailable) return showSwitcher(options);
      const [product = Product.Pickem] = availableProducts;
      if (options.customCallback) options.customCallback(product);
      else navigate("ProductTransitionScreen", { product });
    },
    changeProduct,
  };
}
