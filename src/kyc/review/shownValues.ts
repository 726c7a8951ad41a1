import type { AddressFields } from "../kycFields";

/** The street, and below it the rest, as on an envelope. */
export function formatAddressText({ address, city, americanState, zip }: AddressFields) {
  const join = (parts: string[], between: string) => parts.filter(Boolean).join(between);
  return join([address, join([city, join([americanState, zip], " ")], ", ")], "\n").trim();
}

export const maskSsn = (ssn: string) => `••••• ${ssn.slice(-4)}`;

/** Writes nine digits with their dashes. */
export const formatedSSN = (ssn: string) => ssn.replace(/^(\d{3})(\d{2})(\d{4})$/, "$1-$2-$3");

/** Writes MMDDYYYY with slashes; nothing while a part is missing. */
export const formatDob = (date: string) => (/^\d{8}$/.test(date) ? date.replace(/^(..)(..)/, "$1/$2/") : "");
