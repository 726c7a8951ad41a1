import type { PaymentWallet } from "../../session/wallet/paymentWallet";

/** Who asked for a deposit, and what they want of it. Whoever leads to the deposit screen says so. */
export type DepositOrigin = {
  /** The deposit match to prefer. */
  promoSlug?: string;
  /** Its success leads on to the lobby. */
  shouldRedirectToLobby?: boolean;
  /** Without the animation that leads from one product to the next. */
  disableTransition?: boolean;
  /** The user has just been verified, and may skip the deposit. */
  isRedirectedFromVerificationSuccess?: boolean;
  /** The user may pay with a new card alone. */
  forceDepositWithDebitCard?: boolean;
};

/**
 * A deposit from its first screen to the message that tells its outcome. All of it is fixed when it begins: no screen asks what
 * another one shows or has chosen since.
 */
export type Payment = {
  wallet: PaymentWallet;
  origin?: DepositOrigin;
  /** In dollars, as it was typed: "12.5". */
  selectedAmount: string;
  /** "USD" when absent. */
  currency?: string;
  /** The saved method that pays. */
  payment_type_id?: string;
};

/** The part of a payment that holds whatever it is paid with. */
export const withoutMethod = ({ wallet, origin, selectedAmount, currency }: Payment): Payment => ({
  wallet,
  origin,
  selectedAmount,
  currency,
});
