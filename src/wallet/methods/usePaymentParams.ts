import type { PaymentWallet } from "../../session/wallet/paymentWallet";
import { useWalletBalances } from "../../session/wallet/useWalletBalances";
import type { Payment } from "./payment";

/** A payment into a wallet, in its currency. */
export function usePaymentParams(wallet: PaymentWallet, selectedAmount: string): Payment {
  const { real_currency: currency } = useWalletBalances(wallet).wallet;
  return { wallet, selectedAmount, currency };
}
