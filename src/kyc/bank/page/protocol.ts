import { TRUSTLY_CONFIGURATIONS } from "../../../foundation/config/constants";
import { URLS } from "../../../foundation/config/urls";
import { TrustlyStatus } from "../../../wallet/bankVerification/trustlyKyc";
import { getDepositStatusLink } from "../../../wallet/deposit/depositReturn";
import { PaymentMethodTypes } from "../../../wallet/methods/paymentMethodTypes";

export type BankCustomer = {
  externalId: string;
  /** When the user registered, in milliseconds; 0 when nobody knows. */
  enrollDate: number;
};

/** Leads back to the app, which has the service verify the user and pay in the amount. */
const returnLink = (amount: string, status: string) =>
  `${getDepositStatusLink()}?selectedAmount=${amount}&paymentProvider=${PaymentMethodTypes.Trustly}&currentStatus=${status}`;

/** What the provider is told of the user's wish. It charges nothing by itself. */
export const getEstablishData = (amount: string, customer: BankCustomer) => ({
  accessId: TRUSTLY_CONFIGURATIONS.ACCESS_ID,
  merchantId: TRUSTLY_CONFIGURATIONS.MERCHANT_ID,
  currency: "USD",
  amount: "0.00",
  merchantReference: `Kivo-${Date.now()}`,
  paymentType: "Deferred",
  returnUrl: returnLink(amount, TrustlyStatus.TRANSACTION),
  cancelUrl: returnLink(amount, TrustlyStatus.CANCEL),
  notificationUrl: URLS.TRUSTLY_WEBHOOK_URL,
  description: "Kivo Fantasy & Sportsbook",
  kycType: "OnlineBanking",
  customer,
  metadata: { flowType: "ID_CAPTURE", finishButtonLabelType: "Deposit" },
});

export type EstablishData = ReturnType<typeof getEstablishData> & {
  /** The bank that the user has chosen. */
  paymentProviderId?: unknown;
};

/** What the pages tell the app: "command|JSON". */
export const bankCommands = {
  /** The user has chosen a bank. */
  chosen: "PayWithMyBank.createTransaction",
  /** The provider's script could not be loaded. */
  unavailable: "unavailable",
  /** Something went wrong in the page, which may go on all the same. */
  error: "error",
  /** The provider asks for something, by an object with a `type`. */
  message: "message",
} as const;

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

export function readBankMessage(text: string) {
  const [command = ""] = text.split("|", 1);
  return { command, value: parse(text.slice(command.length + 1)) };
}
