import { queryOptions, useQuery } from "@tanstack/react-query";
import { URLS } from "../../foundation/config/urls";
import { path } from "../../foundation/rest/fields";
import { send } from "../../foundation/rest/send";
import type { StateDocument } from "../state/configuration/document";
import { parseKeyValuePairs } from "../state/configuration/parse";
import { findAllSlices } from "../state/configuration/slices";
import { ProductConfigKeys, type ProductTexts } from "../state/stateConfiguration";
import { useActiveWalletStore } from "./activeWallet";

type Credentials = NonNullable<ProductTexts["API keys"]>;

async function fetchCredentials(jurisdiction: string): Promise<Credentials | null> {
  const { ok, text } = await send(URLS.ACS_URL + path`/${jurisdiction.toLowerCase()}`);
  if (!ok) throw new Error("Error fetching jurisdiction settings for active wallet");
  const { data }: StateDocument = JSON.parse(text);
  const groups = parseKeyValuePairs(findAllSlices("key_value_pairs", data.default_product.data.body));
  return groups[ProductConfigKeys.ApiKeys] ?? null;
}

const credentialsQuery = (jurisdiction: string) =>
  queryOptions({
    queryKey: ["paysafe-keys", jurisdiction],
    queryFn: () => fetchCredentials(jurisdiction),
    enabled: jurisdiction !== "",
    staleTime: Number.POSITIVE_INFINITY,
    retry: 3,
    retryDelay: 1000,
  });

/** The card provider's public keys where the active wallet belongs; null where there are none. */
export const useActiveWalletPaysafeCredentials = () =>
  useQuery(credentialsQuery(useActiveWalletStore((state) => state.jurisdiction)));
