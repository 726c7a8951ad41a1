import { type Call, Refusal, refuse } from "../../core/service.ts";
import type { User } from "../../world/users.ts";
import { type PaymentMethod, savedMethods } from "../../world/wallet/savedMethods.ts";
import { toCents, type WalletName } from "../../world/wallets.ts";

const pictures: Record<PaymentMethod, string> = {
  paysafe: "card",
  paysafe_3ds: "card",
  paysafe_pay_by_bank: "bank",
  paysafe_paypal: "paypal",
  paysafe_mazooma: "bank",
  paysafe_venmo: "venmo",
  trustly: "bank",
};

export const isPaymentMethod = (type: string | null): type is PaymentMethod => Object.hasOwn(pictures, type ?? "");

export const fundedWallet = ({ headers }: Call): WalletName =>
  headers.jurisdiction === "FANTASY" ? "fantasyWallet" : "wallet";

export const logosOf = ({ url }: Call, type: PaymentMethod, brand = "") => {
  const name = { VI: "visa", MC: "mastercard" }[brand] ?? pictures[type];
  return [`${url.origin}/services/pictures/payment/${name}.svg`];
};

/** The form in which deposits and withdrawals fail. */
export function refusePayment(code: string | undefined, status = 400): never {
  throw new Refusal({
    status,
    json: { message: "The payment was refused.", errors: code ? { error_code: code } : {} },
  });
}

export const refuseWithCodes = (code: string): never => {
  throw new Refusal({ status: 400, json: { message: "The payment was refused.", error_codes: [code] } });
};

export function readAmount(text: string | null) {
  if (!/^\d+(\.\d{1,2})?$/.test(text ?? "")) refuse(422, "invalid_field", "The amount is missing or wrong.");
  return toCents(Number(text));
}

export function ownMethods(user: User, type?: PaymentMethod) {
  return savedMethods.filter((method) => method.userId === user.id && (!type || method.type === type));
}
