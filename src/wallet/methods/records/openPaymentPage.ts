import type { PaymentMethodTypes } from "../paymentMethodTypes";
import type { OpenPayment } from "./PaymentMethod";

/** Pays on the screen that shows the provider's page. Cards and accounts that it knows are charged there without one. */
export const openPaymentPage =
  (selectedPaymentMethodType: PaymentMethodTypes): OpenPayment =>
  (navigation, payment) =>
    navigation.navigate("DepositMethodWebViewModal", { ...payment, selectedPaymentMethodType });
