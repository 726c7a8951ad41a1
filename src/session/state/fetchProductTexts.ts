import { URLS } from "../../foundation/config/urls";
import { path } from "../../foundation/rest/fields";
import { send } from "../../foundation/rest/send";
import type { StateDocument } from "./configuration/document";
import { parseKeyValuePairs } from "./configuration/parse";
import { findAllSlices } from "./configuration/slices";
import type { ProductTexts } from "./stateConfiguration";

/** The first product's texts where a wallet belongs, which may be another state than the user's. */
export async function fetchProductTexts(jurisdiction: string): Promise<ProductTexts> {
  const { ok, text } = await send(URLS.ACS_URL + path`/${jurisdiction.toLowerCase()}`);
  if (!ok) throw new Error("Error fetching jurisdiction settings for active wallet");
  const { data }: StateDocument = JSON.parse(text);
  return parseKeyValuePairs(findAllSlices("key_value_pairs", data.default_product.data.body));
}
