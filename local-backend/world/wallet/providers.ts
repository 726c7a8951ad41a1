import type { PaymentMethodTypes } from "../../../src/wallet/methods/paymentMethodTypes.ts";
import type { User } from "../users.ts";

export type PaymentMethod = PaymentMethodTypes;

type Account = { brand: string; last4: string; email: string; venmoId: string };

type Provider = {
  /** As the app's list of ways to pay names it. */
  name: string;
  logo: "card" | "bank" | "paypal" | "venmo";
  /** Players pay on a page of the provider. Others send a token that the app got from it. */
  hasPage: boolean;
  /** The app asks to be led back by a link. */
  returnsByLink: boolean;
  /** What the provider knows of a user. Cards are told by their token. */
  accountOf: (user: User) => Partial<Account>;
};

const card = { name: "Debit card", logo: "card", hasPage: false, returnsByLink: false, accountOf: () => ({}) } as const;

/** The ways to pay in, as the app lists them. */
export const providers: Record<PaymentMethod, Provider> = {
  paysafe: card,
  paysafe_3ds: card,
  paysafe_pay_by_bank: {
    name: "Pay by bank",
    logo: "bank",
    hasPage: true,
    returnsByLink: true,
    accountOf: () => ({ brand: "Harbor Credit Union", last4: "3456" }),
  },
  paysafe_paypal: {
    name: "PayPal",
    logo: "paypal",
    hasPage: true,
    returnsByLink: false,
    accountOf: ({ email }) => ({ email }),
  },
  paysafe_mazooma: {
    name: "Online banking",
    logo: "bank",
    hasPage: true,
    returnsByLink: true,
    accountOf: () => ({ brand: "Prairie Savings", last4: "7890" }),
  },
  paysafe_venmo: {
    name: "Venmo",
    logo: "venmo",
    hasPage: false,
    returnsByLink: true,
    accountOf: ({ username }) => ({ venmoId: `@${username}` }),
  },
  trustly: {
    name: "Bank account",
    logo: "bank",
    hasPage: false,
    returnsByLink: false,
    accountOf: () => ({ brand: "First Local Bank", last4: "9012" }),
  },
};

export const isPaymentMethod = (type: string | null): type is PaymentMethod => Object.hasOwn(providers, type ?? "");
