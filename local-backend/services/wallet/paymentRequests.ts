import { EarlyResponse, refuse, type ServiceRequest } from "../../core/service.ts";
import type { User } from "../../world/users.ts";
import { type PaymentMethod, providers } from "../../world/wallet/providers.ts";
import { savedMethods } from "../../world/wallet/savedMethods.ts";
import { toCents, type WalletName } from "../../world/wallets.ts";

/** Returns the name of the wallet that a payment is for. */
export const walletNameOf = ({ headers }: ServiceRequest): WalletName =>
  headers.jurisdiction === "FANTASY" ? "fantasyWallet" : "wallet";

export const logosOf = ({ url }: ServiceRequest, type: PaymentMethod, brand = "") => {
  const name = { VI: "visa", MC: "mastercard" }[brand] ?? providers[type].logo;
  return [`${url.origin}/services/pictures/payment/${name}.svg`];
};

/** Throws an error response with its code in `errors`, like most that reject a deposit or withdrawal. */
export function refusePayment(code?: string, status = 400): never {
  throw new EarlyResponse({
    status,
    json: { message: "The payment was refused.", errors: code ? { error_code: code } : {} },
  });
}

/** Throws an error response with its code in `error_codes`, like those for deposits above a limit. */
export const refuseWithCodeList = (code: string): never => {
  throw new EarlyResponse({ status: 400, json: { message: "The payment was refused.", error_codes: [code] } });
};

/** Reads an amount in dollars, and returns it in cents. */
export function readCents(text: string | null) {
  if (!/^\d+(\.\d{1,2})?$/.test(text ?? "")) refuse(422, "invalid_field", "The amount is missing or wrong.");
  return toCents(Number(text));
}

/** Returns the user's saved cards and accounts, or only those of one type. */
export function getSavedMethods(user: User, type?: PaymentMethod) {
  return savedMethods.filter((method) => method.userId === user.id && (!type || method.type === type));
}
