import { useWalletStore } from "../../session/wallet/playedWallet";

/** What a payment needs to know of the money. Without a currency it is in dollars. */
export function usePaymentParams(selectedAmount: string) {
  const currency = useWalletStore(({ wallet }) => wallet?.real_currency);
  return { selectedAmount, currency };
}
