let numberFormat: Intl.NumberFormat | undefined;

/** Formats a projection's value with at most three decimals. Returns "" for 0 and for anything that isn't a number. */
export function formatNumber(value: unknown) {
  const number = value ? Number.parseFloat(String(value)) : Number.NaN;
  numberFormat ??= new Intl.NumberFormat("en-US");
  return Number.isNaN(number) ? "" : numberFormat.format(number);
}

/** Returns "07" for 7. */
export const twoDigits = (number: number) => String(number).padStart(2, "0");

/** Returns "1st", "2nd", "11th". */
export function ordinal(n: number | string) {
  const lastTwoDigits = Number(n) % 100;
  if (lastTwoDigits >= 11 && lastTwoDigits <= 13) return `${n}th`;
  return n + (["th", "st", "nd", "rd"][Number(n) % 10] ?? "th");
}

/** Returns "7:05 PM". */
export function formatHour(date: Date) {
  const hours = date.getHours();
  return `${hours % 12 || 12}:${twoDigits(date.getMinutes())} ${hours < 12 ? "AM" : "PM"}`;
}

/** Returns "9/5/24". */
export const formatDay = (date: Date) =>
  [date.getMonth() + 1, date.getDate(), twoDigits(date.getFullYear() % 100)].join("/");

/** Returns "9/5/24 at 7:05 PM", in the device's time zone. */
export const formatMoment = (date: Date) => `${formatDay(date)} at ${formatHour(date)}`;

/** Turns a code into a label: "IN_PROGRESS" becomes "In Progress". */
export const toTitleCase = (code: string) =>
  code
    .toLowerCase()
    .split("_")
    .map((word) => word.charAt(0).toUpperCase() + word.slice(1))
    .join(" ");
