import type { PaymentWallet } from "../../session/wallet/paymentWallet";

/** Where the user came from, and what follows the deposit. Set by the caller that opens the deposit screen. */
export type DepositOrigin = {
  /** The slug of the preferred deposit match. */
  promoSlug?: string;
  /** A successful deposit leads to the lobby. */
  shouldRedirectToLobby?: boolean;
  /** Skips the animation between two products. */
  disableTransition?: boolean;
  /** The user has just been verified, and may skip the deposit. */
  isRedirectedFromVerificationSuccess?: boolean;
  /** The user may pay with a new card only. */
  forceDepositWithDebitCard?: boolean;
};

/**
 * A deposit from its first screen to the message that shows its outcome. It never changes after it has begun, so
 * later choices on other screens don't affect it.
 */
export type Payment = {
  wallet: PaymentWallet;
  origin?: DepositOrigin;
  /** In dollars, as typed: "12.5". */
  selectedAmount: string;
  /** "USD" when absent. */
  currency?: string;
  /** The saved method to charge. */
  payment_type_id?: string;
};

/**
 * Returns the payment without the saved method, so that the user can pay with another one. Given a screen's params, it also leaves
 * out all others, like the token of a new card.
 */
export const withoutMethod = ({ wallet, origin, selectedAmount, currency }: Payment): Payment => ({
  wallet,
  origin,
  selectedAmount,
  currency,
});
