import { twoDigits } from "../../foundation/formatting/formatting";

const MINIMUM_AGE = 21;

/** Parses MMDDYYYY. `Date` turns April 31 into May 1. */
const parseDateStringToDate = (text: string) =>
  new Date(Number(text.slice(4, 8)), Number(text.slice(0, 2)) - 1, Number(text.slice(2, 4)));

/** Returns MMDDYYYY. */
export const formatDate = (date: Date) =>
  twoDigits(date.getMonth() + 1) + twoDigits(date.getDate()) + String(date.getFullYear());

/** Checks month and day separately, so April 31 passes. That is left to the identity check. */
const isDate = (text: string) => /^(0[1-9]|1[0-2])(0[1-9]|[12]\d|3[01])(19|20)\d{2}$/.test(text);

/** Returns whether the text is a date, and the person is old enough to play. */
export function validateDob(text: string) {
  if (!isDate(text)) return false;
  const birthday = parseDateStringToDate(text);
  birthday.setFullYear(birthday.getFullYear() + MINIMUM_AGE);
  return birthday.getTime() <= Date.now();
}

export const initialCalendarDate = (text: string) => (isDate(text) ? parseDateStringToDate(text) : new Date());
