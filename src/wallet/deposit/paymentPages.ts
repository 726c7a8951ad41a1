import type { Navigation } from "../../frame/navigation/homeNavigation";
import { PayPalStatus } from "../depositReturn";
import { replaceScreen } from "./replaceScreen";

/** What to do when a provider's page leads to an address that says how it ended, by the first word of the method's type. */
export function getPaymentProviderHandlers(navigation: Navigation, paymentProvider: string, selectedAmount: string) {
  const result = { paymentProvider, selectedAmount };
  const paysafe = {
    /** Finds the status: all that follows the last slash. */
    regex: /\/([^/]*)$/,
    statuses: [PayPalStatus.SUCCESS, PayPalStatus.ERROR] as string[],
    onSuccess(status: string) {
      if (status === PayPalStatus.SUCCESS) replaceScreen(navigation, "SuccessfulDepositModal", result);
      else replaceScreen(navigation, "FailedDepositModal", result);
    },
    onDefault: () => navigation.goBack(),
  };
  const handlers: Record<string, typeof paysafe | undefined> = { paysafe };
  return handlers;
}
