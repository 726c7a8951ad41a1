/** Returns cents, perhaps with a fraction. 1.15 * 100 is slightly less than 115: rounding to fifteen digits corrects that. */
const toUnroundedCents = (dollars: number) => Number((dollars * 100).toPrecision(15));

/** Returns whole cents, with halves rounded up. Adding 0 turns -0 into 0, because -0 would be shown as "-$0". */
export const toCents = (dollars: number) => Math.round(toUnroundedCents(dollars)) + 0;
export const toDollars = (cents: number) => cents / 100;

/** Adds dollars exactly: 0.1 and 0.2 make 0.3. */
export const sum = (...amounts: number[]) => toDollars(amounts.reduce((total, amount) => total + toCents(amount), 0));

/** Compares dollars exactly, in whole cents. */
export const exceeds = (amount: number, limit: number) => toCents(amount) > toCents(limit);

/**
 * Splits an amount: each part takes as much as its maximum permits, in order, and the rest comes last. The parts add up to the
 * amount exactly.
 */
export function splitAmount(amount: number, maximums: number[]) {
  let remaining = toCents(amount);
  const parts = maximums.map((maximum) => {
    const part = Math.max(0, Math.min(remaining, toCents(maximum)));
    remaining -= part;
    return toDollars(part);
  });
  return [...parts, toDollars(remaining)];
}

/** Rounds an amount down to whole cents. Returns 0 for a missing one. */
export function toFraction(amount: number | string | null | undefined) {
  const dollars = typeof amount === "string" ? Number.parseFloat(amount) : amount;
  return toDollars(Math.floor(toUnroundedCents(dollars || 0)));
}

/** Created on first use, because that takes long on phones. */
let dollarFormat: Intl.NumberFormat | undefined;

/** Returns the compact form: "$5.00", "$250" or "$1.2k". Always rounds down. `formatted` is the full form, for its currency sign. */
function getMax3DigitNumber(formatted: string, amount: number) {
  const currencySign = formatted.charAt(0);
  if (amount < 100) return currencySign + toFraction(amount).toFixed(2);
  if (amount < 1000) return currencySign + Math.trunc(amount);
  return `${currencySign}${Math.trunc(amount / 100) / 10}k`;
}

/** Formats dollars. Anything that isn't a number counts as 0. */
export function toLocaleCurrency(amount: unknown, dropZeroCents = true, compact = false) {
  const parsed = typeof amount === "string" ? Number.parseFloat(amount) : amount;
  const value = typeof parsed === "number" ? parsed || 0 : 0;
  dollarFormat ??= new Intl.NumberFormat("en-US", { style: "currency", currency: "USD" });
  const full = dollarFormat.format(value);
  const formatted = dropZeroCents ? full.replace(".00", "") : full;
  return compact && value >= 0 ? getMax3DigitNumber(formatted, value) : formatted;
}

/** Returns "--" for an amount that the service hasn't sent, because "$0" would be wrong. */
export const formatAmount = (amount: number | null | undefined) =>
  typeof amount === "number" ? toLocaleCurrency(amount) : "--";
