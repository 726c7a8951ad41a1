let plainNumbers: Intl.NumberFormat | undefined;

/** Formats a projection's value with at most three decimals. Returns "" for 0 and for anything that isn't a number. */
export function formatNumber(value: unknown) {
  const number = value ? Number.parseFloat(String(value)) : Number.NaN;
  plainNumbers ??= new Intl.NumberFormat("en-US");
  return Number.isNaN(number) ? "" : plainNumbers.format(number);
}

/** Returns "07" for 7. */
export const twoDigits = (number: number) => String(number).padStart(2, "0");

/** Returns "1st", "2nd", "11th". */
export function ordinal(n: number | string) {
  const teens = Number(n) % 100;
  if (teens >= 11 && teens <= 13) return `${n}th`;
  return n + (["th", "st", "nd", "rd"][Number(n) % 10] ?? "th");
}
