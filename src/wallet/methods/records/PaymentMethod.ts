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
export type Circumstances = {
  state: { jurisdictionSettings?: JurisdictionSettings };
  /** What the state says, or in its place the developer's flag. */
  isOn: (flag: PaymentFlagId, ofState: boolean) => boolean;
  /** The user has paid with it before. */
  isSaved: boolean;
};

type Offer = {
  isAllowed: boolean;
  /** All that the service offers for the amount, and what it offers of this method. */
  options: DepositOption[];
  option?: OfferedOption;
};

export type OpenPayment = (navigation: Navigation, payment: Payment) => void;

export type AdditionProps = { payment: Payment; option?: OfferedOption };

/** What the history knows of the method behind a payment. */
export type Payer = Partial<Record<"cc_type" | "cc_last4" | "email" | "venmo_id", string | null>>;

/** All that the app knows of a way to pay. What a method doesn't have is undefined, and never left out. */
export type PaymentMethod = {
  /** For titles: "Deposit with PayPal". */
  name: string | undefined;

  /** When and how the deposit screen lists it. */
  offer: {
    /** Only builds that hold it can pay this way. */
    nativeModule: keyof NativeModules | undefined;
    isAllowed: (given: Circumstances) => boolean;
    /** The rows of what the user has saved. */
    saved:
      | {
          /** There may be more than one. */
          areSeveral: boolean;
          /** The payment says which one is charged: the provider doesn't know it by itself. */
          isNamed: boolean;
          /** Once its date is over it needs a new one to pay. */
          needsDate: boolean;
          describe: (saved: SavedMethod) => { mainText?: string; subText?: string };
        }
      | undefined;
    /** Reports that a saved one was chosen. */
    chosenEvent: ProductEvent | undefined;
    /** The row that leads to a payment with a new one. */
    addition: { Row: ComponentType<AdditionProps>; isOffered: (given: Circumstances & Offer) => boolean } | undefined;
  };

  payment: {
    /** Opens the screen that pays. */
    open: OpenPayment;
    /** The user pays on a page of the provider. */
    hasPage: boolean;
    /** Asks the service to have the provider's page or app lead back by a link of ours. */
    isLedBackByLink: boolean;
    /** The answer says whether a saved one was charged. Of others, silence is good. */
    confirmsSaved: boolean;
    /** What the user has done with the provider by the end. */
    doneText: (() => string) | undefined;
  };

  /** How it is offered after a refused card, if the state wants it. */
  salvage: { Mark: ComponentType; label: () => string /** For reports. */; navigatedTo: string } | undefined;

  withdrawal: {
    name: (cc_type: string) => string | undefined;
    kind: (() => string) | undefined;
    /** The state's flag that takes it from browsers. */
    hiddenInBrowsersBy: AppFlag | undefined;
  };

  /** What the history says of it: after "Deposit from", as a side of a transaction, and between "From" and "to Kivo". */
  history: { kind: string; side?: (payer: Payer) => string; party?: (payer: Payer) => string } | undefined;
};

/** Pays on the screen that shows the provider's page. Cards and accounts that it knows are charged there without one. */
export const openPaymentPage =
  (selectedPaymentMethodType: PaymentMethodTypes): OpenPayment =>
  (navigation, payment) =>
    navigation.navigate("DepositMethodWebViewModal", { ...payment, selectedPaymentMethodType });

/** " (•••• 1234)" */
export const bracketed = (last4?: string | null) => (last4 ? ` (•••• ${last4})` : "");

/** " ending in 1234" */
export const ending = (last4?: string | null) => (last4 ? ` ending in ${last4}` : "");

/** "VISA debit card (•••• 1234)" */
export const sideOf =
  (kind: string) =>
  ({ cc_type, cc_last4 }: Payer) =>
    `${cc_type ? `${cc_type} ` : ""}${kind}${bracketed(cc_last4)}`;

/** A saved bank account. */
export const describeAccount = ({ cc_type, cc_last4 }: SavedMethod) => ({
  mainText: cc_type,
  subText: t("wallet:saved_account") + bracketed(cc_last4),
});
