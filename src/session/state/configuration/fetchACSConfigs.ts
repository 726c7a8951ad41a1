import { isWeb } from "../../../device/platform/platform";
import { DEV } from "../../../foundation/config/defineConfig";
import { ENV } from "../../../foundation/config/environment";
import { URLS } from "../../../foundation/config/urls";
import { Product } from "../../../foundation/product";
import { path } from "../../../foundation/rest/fields";
import { send } from "../../../foundation/rest/send";
import { getProductType } from "../getProductType";
import type { GlobalSettings, ProductConfig } from "../stateConfiguration";
import type { StateDocument } from "./document";
import { parseGlobalSettings, parseProductConfig } from "./parse";

export type AcsConfigs = {
  globalSettings: GlobalSettings;
  defaultProduct: ProductConfig;
  products: ProductConfig[];
  ineligibleStates: string[];
  /** The product that opens first; none where the state is ineligible. */
  productType: Product;
};

function parseDocument(document: StateDocument, state: string): AcsConfigs {
  const { default_product, products, ineligible_states = [] } = document.data;
  const ineligibleStates = ineligible_states.map(({ state_name }) => state_name ?? "");
  const isIneligible = !isWeb && ineligibleStates.includes(state);
  return {
    globalSettings: parseGlobalSettings(document),
    defaultProduct: parseProductConfig(default_product),
    products: products.map(parseProductConfig),
    ineligibleStates,
    productType: isIneligible ? Product.None : getProductType(default_product.uid),
  };
}

/**
 * Reads what a state allows. Gives undefined for an answer that can't be read, and fails when nobody answers: that says
 * nothing about the state.
 */
export async function fetchACSConfigs(state: string): Promise<AcsConfigs | undefined> {
  const name = isWeb && ENV !== DEV ? "WEB" : state.toLowerCase();
  const { text } = await send(URLS.ACS_URL + path`/${name}`, { timeLimit: 15_000 });
  try {
    return parseDocument(JSON.parse(text), state);
  } catch {
    return undefined;
  }
}
