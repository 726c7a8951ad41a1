import { useWalletBalances } from "../../session/wallet/useWalletBalances";
import type { Payment } from "./payment";

/** A payment in the currency of its wallet. */
export const usePaymentParams = (payment: Payment): Payment => ({
  ...payment,
  currency: useWalletBalances(payment.wallet).wallet.real_currency,
});
