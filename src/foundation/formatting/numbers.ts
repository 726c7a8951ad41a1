let plainNumbers: Intl.NumberFormat | undefined;

/** A projection's value as text, with at most three decimals. Nothing, 0 and what is no number give no text. */
export function formatNumber(value: unknown) {
  const number = value ? Number.parseFloat(String(value)) : Number.NaN;
  plainNumbers ??= new Intl.NumberFormat("en-US");
  return Number.isNaN(number) ? "" : plainNumbers.format(number);
}

/** "07". */
export const twoDigits = (number: number) => String(number).padStart(2, "0");

/** "1st", "2nd", "11th". */
export function ordinal(n: number | string) {
  const teens = Number(n) % 100;
  if (teens >= 11 && teens <= 13) return `${n}th`;
  return n + (["th", "st", "nd", "rd"][Number(n) % 10] ?? "th");
}
