import type { ComponentType } from "react";
import type { NativeModules } from "../../../device/nativeModules/types";
import type { ProductEvent } from "../../../foundation/analytics/events";
import { t } from "../../../foundation/texts/texts";
import type { Navigation } from "../../../frame/navigation/homeNavigation";
import type { AppFlag } from "../../../session/state/flags";
import type { JurisdictionSettings } from "../../../session/state/jurisdictionStore";
import type { DepositOption, OfferedOption, SavedMethod } from "../methodQueries";
import type { Payment } from "../payment";
import type { PaymentFlagId } from "../paymentFlags";
import type { PaymentMethodTypes } from "../paymentMethodTypes";

/** What decides whether a method is offered. */
export type OfferContext = {
  state: { jurisdictionSettings?: JurisdictionSettings };
  /** Returns the state's setting, or in debug mode the developer's flag. */
  isOn: (flag: PaymentFlagId, stateSetting: boolean) => boolean;
  isSaved: boolean;
};

type Offer = {
  isAllowed: boolean;
  /** Everything that the service offers for the amount. `option` is its offer for this method. */
  options: DepositOption[];
  option?: OfferedOption;
};

export type OpenPayment = (navigation: Navigation, payment: Payment) => void;

export type AdditionProps = { payment: Payment; option?: OfferedOption };

/** What the transaction history knows about the method of a payment. */
export type Payer = Partial<Record<"cc_type" | "cc_last4" | "email" | "venmo_id", string | null>>;

/**
 * Everything that the app knows about a payment method. Fields that don't apply are undefined instead of optional, so
 * that the compiler reports forgotten ones.
 */
export type PaymentMethod = {
  /** Used in titles: "Deposit with PayPal". */
  name: string | undefined;

  /** When and how the deposit screen lists the method. */
  offer: {
    /** The native module that this method needs. Builds without it don't offer the method. */
    nativeModule: keyof NativeModules | undefined;
    isAllowed: (context: OfferContext) => boolean;
    /** The rows for saved methods of this type. Undefined if none can be saved. */
    saved:
      | {
          /** Whether the user can save more than one. */
          canHaveSeveral: boolean;
          /** Whether the request must name the saved method to charge, because the provider doesn't know it. */
          needsId: boolean;
          /** Whether it can expire. The user must then enter a new expiry date before paying. */
          canExpire: boolean;
          describe: (saved: SavedMethod) => { mainText?: string; subText?: string };
        }
      | undefined;
    /** The analytics event for choosing a saved method. */
    chosenEvent: ProductEvent | undefined;
    /** The row that starts a payment with a new method. */
    addition: { Row: ComponentType<AdditionProps>; isOffered: (context: OfferContext & Offer) => boolean } | undefined;
  };

  payment: {
    /** Opens the screen that pays. */
    open: OpenPayment;
    /** The user pays on the provider's page. */
    hasPage: boolean;
    /** Asks the service to have the provider's page or app return by one of our links. */
    returnsByLink: boolean;
    /**
     * Whether the response says that a saved method was charged. For other methods, a response without a status is a
     * success.
     */
    confirmsSavedCharge: boolean;
    /** For the message after a successful deposit: what the user has done at the provider, like signing in. */
    doneText: (() => string) | undefined;
  };

  /** How the method is offered after a declined card, if the state wants it. */
  salvage:
    | {
        Icon: ComponentType;
        label: () => string;
        /** The name of the method's screen in analytics. */
        navigatedTo: string;
      }
    | undefined;

  withdrawal: {
    name: (cc_type: string) => string | undefined;
    kind: (() => string) | undefined;
    /** The state's flag that hides the method in browsers. */
    hiddenInBrowsersBy: AppFlag | undefined;
  };

  /**
   * Texts for the transaction history: `kind` follows "Deposit from", `side` is one side of a transaction, and `party`
   * is inserted between "From" and "to Kivo".
   */
  history: { kind: string; side?: (payer: Payer) => string; party?: (payer: Payer) => string } | undefined;
};

/** Opens the screen with the provider's page. Saved cards and accounts are charged there without showing a page. */
export const openPaymentPage =
  (selectedPaymentMethodType: PaymentMethodTypes): OpenPayment =>
  (navigation, payment) =>
    navigation.navigate("DepositMethodWebViewModal", { ...payment, selectedPaymentMethodType });

/** Returns " (•••• 1234)". */
export const bracketed = (last4?: string | null) => (last4 ? ` (•••• ${last4})` : "");

/** Returns " ending in 1234". */
export const ending = (last4?: string | null) => (last4 ? ` ending in ${last4}` : "");

/** Returns a function that writes "VISA debit card (•••• 1234)". */
export const sideOf =
  (kind: string) =>
  ({ cc_type, cc_last4 }: Payer) =>
    `${cc_type ? `${cc_type} ` : ""}${kind}${bracketed(cc_last4)}`;

export const describeAccount = ({ cc_type, cc_last4 }: SavedMethod) => ({
  mainText: cc_type,
  subText: t("wallet:saved_account") + bracketed(cc_last4),
});
