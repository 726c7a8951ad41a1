import { findNativeModule } from "../../device/nativeModules/nativeModules";
import type { PaymentMethodTypes } from "./paymentMethodTypes";
import { bankTransfer } from "./records/bankTransfer";
import { debitCard, debitCardWith3ds } from "./records/debitCard";
import type { PaymentMethod } from "./records/PaymentMethod";
import { payByBank } from "./records/payByBank";
import { payPal } from "./records/payPal";
import { trustly } from "./records/trustly";
import { venmo } from "./records/venmo";

/** Everything that differs between payment methods. */
export const paymentMethods: Record<PaymentMethodTypes, PaymentMethod> = {
  paysafe: debitCard,
  paysafe_3ds: debitCardWith3ds,
  paysafe_pay_by_bank: payByBank,
  paysafe_paypal: payPal,
  paysafe_mazooma: bankTransfer,
  paysafe_venmo: venmo,
  trustly,
};

export const PAYMENT_METHOD_NAME = Object.fromEntries(
  Object.entries(paymentMethods).map(([type, { name }]) => [type, name]),
) as Partial<Record<PaymentMethodTypes, string>>;

/** For a type that comes from a service, a link or a stored record: this build may not know it. */
export const findPaymentMethod = (type?: string | null) =>
  type && Object.hasOwn(paymentMethods, type) ? paymentMethods[type as PaymentMethodTypes] : undefined;

/** Returns whether this build can pay with a method. Others aren't offered. */
export const isSupported = ({ offer: { nativeModule } }: PaymentMethod) =>
  nativeModule === undefined || findNativeModule(nativeModule) !== null;
