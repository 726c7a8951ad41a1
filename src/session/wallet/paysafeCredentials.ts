import { queryOptions, useQuery } from "@tanstack/react-query";
import { fetchProductTexts } from "../state/fetchACSConfigs";
import { ProductConfigKeys } from "../state/stateConfiguration";
import type { PaymentWallet } from "./paymentWallet";

const credentialsQuery = ({ jurisdiction }: PaymentWallet) =>
  queryOptions({
    queryKey: ["paysafe-keys", jurisdiction],
    queryFn: async () => (await fetchProductTexts(jurisdiction))[ProductConfigKeys.ApiKeys] ?? null,
    staleTime: Number.POSITIVE_INFINITY,
    retry: 3,
    retryDelay: 1000,
  });

/** The card provider's public keys for a payment's wallet, or null if there are none. */
export const useActiveWalletPaysafeCredentials = (wallet: PaymentWallet) => useQuery(credentialsQuery(wallet));
