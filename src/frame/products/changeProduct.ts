import { runAfterInteractions } from "../../foundation/effects/scheduling";
import { Product } from "../../foundation/product";
import { navigate } from "../navigation/navigationRef";

/** Leads into a product's home once the screen is at rest. Without a product it is that of Picks. */
export const changeProduct = (product: Product) =>
  runAfterInteractions(() =>
    navigate("ProductTransitionScreen", { product: product === Product.None ? Product.Pickem : product }),
  );
