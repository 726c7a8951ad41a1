import type { PaymentWallet } from "../../session/wallet/paymentWallet";

/** A payment that is under way. It keeps its wallet from the first screen to the message that tells its outcome. */
export type Payment = {
  wallet: PaymentWallet;
  /** In dollars, as it was typed: "12.5". */
  selectedAmount: string;
  /** "USD" when absent. */
  currency?: string;
  /** The saved method that pays. */
  payment_type_id?: string;
};
