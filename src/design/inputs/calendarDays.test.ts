import {
  convertDateToDateData,
  formatCalendarDateObjectToMMDDYYYY,
  formatDateToCalendarObject,
  formatDateToISO,
  generateDateRangeObject,
  moveMonths,
  weeksOfMonth,
  withMonth,
} from "./calendarDays";

const parseDays = (...mmddyyyy: string[]) => mmddyyyy.map(formatDateToCalendarObject);

/** Months count from 0. */
const FEBRUARY = 1;

test.each<[month: string, from: string, to: string, getDate: () => Date]>([
  ["a shorter month", "2022-01-31", "2022-02-28", () => withMonth(new Date("2022-01-31"), 2022, FEBRUARY)],
  ["a leap year's February", "2023-03-31", "2024-02-29", () => withMonth(new Date("2023-03-31"), 2024, FEBRUARY)],
  ["the year before", "2022-01-31", "2021-12-31", () => moveMonths(new Date("2022-01-31"), -1)],
  ["the next month", "2022-10-31", "2022-11-30", () => moveMonths(new Date("2022-10-31"), 1)],
])("goes to %s: from %s to %s", (_, __, to, getDate) => expect(formatDateToISO(getDate())).toBe(to));

test.each<[name: string, selection: string[], first: string, last: string, count: number]>([
  ["one day", ["03172022"], "2022-03-17", "2022-03-17", 1],
  ["the same day twice", ["03172022", "03172022"], "2022-03-17", "2022-03-17", 1],
  ["the later day first", ["03052022", "03022022"], "2022-03-02", "2022-03-05", 4],
  ["clocks go forward", ["03122022", "03142022"], "2022-03-12", "2022-03-14", 3],
  ["clocks go back", ["11052022", "11072022"], "2022-11-05", "2022-11-07", 3],
  ["over the end of February", ["02272024", "03012024"], "2024-02-27", "2024-03-01", 4],
])("marks a range: %s", (_, selection, first, last, count) => {
  const marks = generateDateRangeObject(parseDays(...selection));
  const daysWith = (mark: "startingDay" | "endingDay") => Object.keys(marks).filter((day) => marks[day][mark]);
  expect(Object.keys(marks)).toHaveLength(count);
  expect([daysWith("startingDay"), daysWith("endingDay")]).toEqual([[first], [last]]);
});

test("a month that starts on a Saturday fits into six weeks", () => {
  const weeks = weeksOfMonth(new Date("2022-01-15")).map((week) => formatDateToISO(week[0]));
  expect(weeks).toEqual(["2021-12-26", "2022-01-02", "2022-01-09", "2022-01-16", "2022-01-23", "2022-01-30"]);
});

test("an evening belongs to the day in the user's time zone", () => {
  // The tests run in New York's time zone, where it is 10 p.m. on the day before.
  const evening = convertDateToDateData(new Date("2022-04-01T02:00:00Z"));
  expect(evening).toMatchObject({ dateString: "2022-03-31", day: 31, month: 3, year: 2022 });
  expect(formatCalendarDateObjectToMMDDYYYY(evening)).toBe("03312022");
});
