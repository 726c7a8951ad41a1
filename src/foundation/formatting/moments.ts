import { twoDigits } from "./numbers";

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
