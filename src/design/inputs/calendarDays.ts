import { twoDigits } from "../../foundation/formatting/numbers";
import { designSystem } from "../tokens/designSystem";

const { gray1, purple } = designSystem.colors;

/** One day, whatever the time zone. */
export type CalendarDay = {
  /** Year, month and day joined by hyphens: "2022-03-17". */
  dateString: string;
  /** 1 to 31. */
  day: number;
  /** 1 to 12. */
  month: number;
  year: number;
  /** Orders days. */
  timestamp: number;
};

export type DayMark = { color: string; textColor: string; startingDay: boolean; endingDay: boolean };

/** Marks by `dateString`. */
export type MarkedDays = Record<string, DayMark>;

/** The date in UTC. */
export const formatDateToISO = (date: Date) => date.toISOString().split("T")[0];

/** The day that the date falls on where the user is. */
export function convertDateToDateData(date: Date): CalendarDay {
  const [year, month, day] = [date.getFullYear(), date.getMonth() + 1, date.getDate()];
  return {
    dateString: [year, twoDigits(month), twoDigits(day)].join("-"),
    day,
    month,
    year,
    timestamp: date.getTime(),
  };
}

/** Reads month, day and year without separators: "03172022". */
export function formatDateToCalendarObject(text: string): CalendarDay {
  const [month, day, year] = [text.slice(0, 2), text.slice(2, 4), text.slice(4)];
  return {
    dateString: [year, month, day].join("-"),
    day: Number(day),
    month: Number(month),
    year: Number(year),
    timestamp: new Date(Number(year), Number(month) - 1, Number(day)).getTime(),
  };
}

export const formatCalendarDateObjectToMMDDYYYY = (day?: CalendarDay) =>
  day ? `${twoDigits(day.month)}${twoDigits(day.day)}${day.year}` : "";

export const sortDays = (days: readonly CalendarDay[]) => [...days].sort((a, b) => a.timestamp - b.timestamp);

/** The marks of a chosen day, or of every day from the first to the last of two. */
export function generateDateRangeObject(selection: readonly CalendarDay[]) {
  const marks: MarkedDays = {};
  const [first, last = first] = sortDays(selection);
  if (!first) return marks;
  // Counted in days: where clocks change, a day has 23 or 25 hours.
  for (let place = 0; ; place++) {
    const dateString = formatDateToISO(new Date(Date.UTC(first.year, first.month - 1, first.day + place)));
    if (dateString > last.dateString) return marks;
    marks[dateString] = {
      color: purple,
      textColor: gray1,
      startingDay: dateString === first.dateString,
      endingDay: dateString === last.dateString,
    };
  }
}
