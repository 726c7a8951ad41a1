import { URLS } from "../../foundation/config/urls";
import { path } from "../../foundation/rest/fields";
import { send } from "../../foundation/rest/send";
import { record } from "../../foundation/rest/shape";
import { parseProductConfig } from "./configuration/parse";
import type { ProductTexts } from "./stateConfiguration";

const firstProduct = record({ data: record({ default_product: parseProductConfig }) });

/** The first product's texts where a wallet belongs, which may be another state than the user's. */
export async function fetchProductTexts(jurisdiction: string): Promise<ProductTexts> {
  const { ok, text } = await send(URLS.ACS_URL + path`/${jurisdiction.toLowerCase()}`);
  if (!ok) throw new Error("Error fetching jurisdiction settings for active wallet");
  return firstProduct(JSON.parse(text)).data.default_product.keyValuePairs;
}
