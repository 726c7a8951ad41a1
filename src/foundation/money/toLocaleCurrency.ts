import { toFraction } from "./money";

let dollars: Intl.NumberFormat | undefined;

/** The compact form: "$5.00", "$250" or "$1.2k". Always rounds down. */
function getMax3DigitNumber(formatted: string, amount: number) {
  const sign = formatted.charAt(0);
  if (amount < 100) return sign + toFraction(amount).toFixed(2);
  if (amount < 1000) return sign + Math.trunc(amount);
  return `${sign}${Math.trunc(amount / 100) / 10}k`;
}

/** Formats dollars. Anything that isn't a number counts as 0. */
export function toLocaleCurrency(amount: unknown, dropZeroCents = true, compact = false) {
  const parsed = typeof amount === "string" ? Number.parseFloat(amount) : amount;
  const value = typeof parsed === "number" ? parsed || 0 : 0;
  dollars ??= new Intl.NumberFormat("en-US", { style: "currency", currency: "USD" });
  const full = dollars.format(value);
  const formatted = dropZeroCents ? full.replace(".00", "") : full;
  return compact && value >= 0 ? getMax3DigitNumber(formatted, value) : formatted;
}
