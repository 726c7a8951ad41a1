import type { Navigation } from "../../frame/navigation/homeNavigation";
import { PayPalStatus } from "../depositReturn";

/** What to do when a provider's page leads to an address that says how it ended, by the first word of the method's type. */
export function getPaymentProviderHandlers(navigation: Navigation, paymentProvider: string, selectedAmount: string) {
  const result = { paymentProvider, selectedAmount };
  const paysafe = {
    /** Finds the status: all that follows the last slash. */
    regex: /\/([^/]*)$/,
    statuses: [PayPalStatus.SUCCESS, PayPalStatus.ERROR] as string[],
    onSuccess(status: string) {
      if (status === PayPalStatus.SUCCESS) navigation.navigate("SuccessfulDepositModal", result);
      else navigation.navigate("FailedDepositModal", result);
    },
    onDefault: () => navigation.goBack(),
  };
  const handlers: Record<string, typeof paysafe | undefined> = { paysafe };
  return handlers;
}
