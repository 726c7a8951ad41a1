import { queryOptions, useQuery } from "@tanstack/react-query";
import { fetchProductTexts } from "../state/fetchProductTexts";
import { ProductConfigKeys } from "../state/stateConfiguration";
import { useActiveWalletStore } from "./activeWallet";

const credentialsQuery = (jurisdiction: string) =>
  queryOptions({
    queryKey: ["paysafe-keys", jurisdiction],
    queryFn: async () => (await fetchProductTexts(jurisdiction))[ProductConfigKeys.ApiKeys] ?? null,
    enabled: jurisdiction !== "",
    staleTime: Number.POSITIVE_INFINITY,
    retry: 3,
    retryDelay: 1000,
  });

/** The card provider's public keys where the active wallet belongs; null where there are none. */
export const useActiveWalletPaysafeCredentials = () =>
  useQuery(credentialsQuery(useActiveWalletStore((state) => state.jurisdiction)));
