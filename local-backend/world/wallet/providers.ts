import type { PaymentMethodTypes } from "../../../src/wallet/methods/paymentMethodTypes.ts";
import type { User } from "../users.ts";

export type PaymentMethod = PaymentMethodTypes;

type Account = { brand: string; last4: string; email: string; venmoId: string };

type Provider = {
  /** The name in the app's list of payment methods. */
  name: string;
  logo: "card" | "bank" | "paypal" | "venmo";
  /** Whether users pay on the provider's page. */
  hasPage: boolean;
  /** What the app sends as the DYNAMIC-REDIRECT header of a deposit, on phones and in browsers alike. */
  dynamicRedirect: boolean;
  /** The user's account with the provider. Cards are identified by their token. */
  accountOf: (user: User) => Partial<Account>;
};

const card = {
  name: "Debit card",
  logo: "card",
  hasPage: false,
  dynamicRedirect: false,
  accountOf: () => ({}),
} as const;

/** The deposit methods, in the app's order. */
export const providers: Record<PaymentMethod, Provider> = {
  paysafe: card,
  paysafe_3ds: card,
  paysafe_pay_by_bank: {
    name: "Pay by bank",
    logo: "bank",
    hasPage: true,
    dynamicRedirect: true,
    accountOf: () => ({ brand: "Harbor Credit Union", last4: "3456" }),
  },
  paysafe_paypal: {
    name: "PayPal",
    logo: "paypal",
    hasPage: true,
    dynamicRedirect: false,
    accountOf: ({ email }) => ({ email }),
  },
  paysafe_mazooma: {
    name: "Online banking",
    logo: "bank",
    hasPage: true,
    dynamicRedirect: true,
    accountOf: () => ({ brand: "Prairie Savings", last4: "7890" }),
  },
  paysafe_venmo: {
    name: "Venmo",
    logo: "venmo",
    hasPage: false,
    dynamicRedirect: true,
    accountOf: ({ username }) => ({ venmoId: `@${username}` }),
  },
  trustly: {
    name: "Bank account",
    logo: "bank",
    hasPage: false,
    dynamicRedirect: false,
    accountOf: () => ({ brand: "First Local Bank", last4: "9012" }),
  },
};

export const isPaymentMethod = (type: string | null): type is PaymentMethod => Object.hasOwn(providers, type ?? "");
