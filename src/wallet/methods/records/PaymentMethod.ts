import type { ComponentType } from "react";
import type { NativeModules } from "../../../device/nativeModules/types";
import type { ProductEvent } from "../../../foundation/analytics/events";
import { t } from "../../../foundation/texts/texts";
import type { Navigation } from "../../../frame/navigation/homeNavigation";
import type { AppFlag } from "../../../session/state/flags";
import type { JurisdictionSettings } from "../../../session/state/jurisdictionStore";
import type { DepositOption, SavedMethod, SupportedOption } from "../methodQueries";
import type { Payment } from "../payment";
import type { PaymentFlagId } from "../paymentFlags";
import type { PaymentMethodTypes } from "../paymentMethodTypes";

/** What decides whether a method is offered. */
export type OfferContext = {
  /** The state of `useJurisdictionStore`, for `productFlag` and `appFlag`. */
  jurisdictionState: { jurisdictionSettings?: JurisdictionSettings };
  /** Returns the developer's flag in debug mode, and otherwise the other value, which is usually a setting of the user's US state. */
  isEnabled: (decidedBy: { flagInDebugMode: PaymentFlagId; otherwise: boolean }) => boolean;
  /** Whether the user has saved a method of this type. */
  hasSavedMethod: boolean;
};

type Offer = {
  /** The result of `isAllowed`. False also if this build doesn't support the method. */
  isAllowedAndSupported: boolean;
  /** Everything that the service offers for the amount, of all methods. */
  options: DepositOption[];
  /** The one of `options` for this method. */
  option?: SupportedOption;
};

export type OpenPayment = (navigation: Navigation, payment: Payment) => void;

export type NewMethodProps = { payment: Payment; option?: SupportedOption };

/** What the transaction history knows about the card or account of a payment. */
export type RecordedAccount = Partial<Record<"cc_type" | "cc_last4" | "email" | "venmo_id", string | null>>;

/** Whether the user pays on the provider's page. Otherwise the response to our request decides whether the user has paid. */
type PlaceOfPayment =
  | { isPaidOnProvidersPage: true; responseMustConfirmCharge?: undefined }
  | {
      isPaidOnProvidersPage: false;
      /**
       * Whether charging a saved method counts as successful only if the response says so. For other methods, a response
       * without a status is a success.
       */
      responseMustConfirmCharge: boolean;
    };

/** Everything that the app knows about a payment method. */
export type PaymentMethod = {
  /** Used in titles: "Deposit with PayPal". */
  name?: string;

  /** When and how the deposit screen lists the method. */
  offer: {
    /** The native module that this method needs. Builds without it don't offer the method. */
    nativeModule?: keyof NativeModules;
    isAllowed: (context: OfferContext) => boolean;
    /** The rows for saved methods of this type. Undefined if none can be saved. */
    saved?: {
      /** Whether the user can save more than one. */
      canHaveSeveral: boolean;
      /** Whether the request must name the saved method to charge, because the provider doesn't know it. */
      needsSavedMethodId: boolean;
      describe: (saved: SavedMethod) => { mainText?: string; subText?: string };
    };
    /** The analytics event for choosing a saved method. */
    savedMethodEvent?: ProductEvent;
    /**
     * The row that starts a payment with a new method. Venmo, Pay by Bank and bank transfers can be added even if the
     * service's options don't include them, or only for higher amounts.
     */
    newMethod?: { Row: ComponentType<NewMethodProps>; isOffered: (context: OfferContext & Offer) => boolean };
  };

  payment: {
    /** Opens the screen that pays. */
    open: OpenPayment;
    /** The value of the header "DYNAMIC-REDIRECT" in the request for a deposit. */
    usesDynamicRedirect: boolean;
    /** For the message after a successful deposit: what the user has done at the provider, like signing in. */
    getLoginMessage?: () => string;
  } & PlaceOfPayment;

  /** The button that offers the method after a bank has declined a card. */
  buttonAfterDeclinedCard?: {
    Icon: ComponentType;
    label: () => string;
    /** The name of the method's screen in analytics. */
    navigatedTo: string;
  };

  /** The row in the list of withdrawal methods. */
  withdrawal: {
    getTitle: (cc_type: string) => string | undefined;
    /** Followed by the number: "Debit card (•••• 1234)". */
    getSubtitle?: () => string;
    /** The state's flag that hides the method in browsers. */
    hiddenOnWebFlag?: AppFlag;
  };

  /** Texts for the transaction history. */
  historyTexts?: {
    /** Follows "Deposit from" and "Withdrawal to". */
    methodName: string;
    /** "VISA debit card (•••• 1234)", after "From" or "To" in a transaction's details. */
    describeInDetails?: (account: RecordedAccount) => string;
    /** "debit card ending in 1234", between "From" and "to Kivo" in the list. */
    describeInList?: (account: RecordedAccount) => string;
  };
};

/** Opens the screen with the provider's page. Saved cards are charged there without showing a page. */
export const openPaymentScreen =
  (selectedPaymentMethodType: PaymentMethodTypes): OpenPayment =>
  (navigation, payment) =>
    navigation.navigate("DepositMethodWebViewModal", { ...payment, selectedPaymentMethodType });

/** Returns " (•••• 1234)". */
export const numberInBrackets = (last4?: string | null) => (last4 ? ` (•••• ${last4})` : "");

/** Returns " ending in 1234". */
export const endingIn = (last4?: string | null) => (last4 ? ` ending in ${last4}` : "");

/** `withBrandAndNumber("debit card")` returns a function that writes "VISA debit card (•••• 1234)". */
export const withBrandAndNumber =
  (methodName: string) =>
  ({ cc_type, cc_last4 }: RecordedAccount) =>
    `${cc_type ? `${cc_type} ` : ""}${methodName}${numberInBrackets(cc_last4)}`;

export const describeAccount = ({ cc_type, cc_last4 }: SavedMethod) => ({
  mainText: cc_type,
  subText: t("wallet:saved_account") + numberInBrackets(cc_last4),
});
