import { queryOptions, useQuery } from "@tanstack/react-query";
import { fetchDefaultProduct } from "../state/fetchACSConfigs";
import { ProductConfigKeys } from "../state/stateConfiguration";
import type { PaymentWallet } from "./paymentWallet";

const credentialsQuery = ({ jurisdiction }: PaymentWallet) =>
  queryOptions({
    queryKey: ["paysafe-keys", jurisdiction],
    // The keys are in the settings of the jurisdiction's default product, whichever product the wallet is for.
    queryFn: async () => (await fetchDefaultProduct(jurisdiction)).keyValuePairs[ProductConfigKeys.ApiKeys] ?? null,
    staleTime: Number.POSITIVE_INFINITY,
    retry: 3,
    retryDelay: 1000,
  });

/** The card provider's public keys for any payment's wallet, not only the active one, or null if there are none. */
export const useActiveWalletPaysafeCredentials = (wallet: PaymentWallet) => useQuery(credentialsQuery(wallet));
