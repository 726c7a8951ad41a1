// A shown month is a date, read in UTC.

/** The same day of another month, or its last day where it is shorter. */
export function withMonth(date: Date, year: number, month: number) {
  const lastDay = new Date(Date.UTC(year, month + 1, 0)).getUTCDate();
  const moved = new Date(date);
  moved.setUTCFullYear(year, month, Math.min(date.getUTCDate(), lastDay));
  return moved;
}

export const moveMonths = (date: Date, months: number) => {
  const first = new Date(Date.UTC(date.getUTCFullYear(), date.getUTCMonth() + months, 1));
  return withMonth(date, first.getUTCFullYear(), first.getUTCMonth());
};

/** Six weeks from Sunday to Saturday that hold the whole month. */
export function weeksOfMonth(date: Date) {
  const [year, month] = [date.getUTCFullYear(), date.getUTCMonth()];
  const weekday = new Date(Date.UTC(year, month, 1)).getUTCDay();
  return [0, 1, 2, 3, 4, 5].map((week) =>
    [1, 2, 3, 4, 5, 6, 7].map((day) => new Date(Date.UTC(year, month, 7 * week + day - weekday))),
  );
}

const formatIn = (options: Intl.DateTimeFormatOptions) => {
  const format = new Intl.DateTimeFormat(undefined, { ...options, timeZone: "UTC" });
  return (date: Date) => format.format(date);
};

export const monthName = formatIn({ month: "long" });
export const monthTitle = formatIn({ month: "long", year: "numeric" });
export const weekdayName = formatIn({ weekday: "short" });
export const dayTitle = formatIn({ weekday: "long", month: "long", day: "numeric", year: "numeric" });
