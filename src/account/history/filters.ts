import { type CalendarDay, convertDateToDateData, sortDays } from "../../design/inputs/calendarDays";
import { TransactionTypes } from "../../wallet/history/transactionActivity";

export const TransactionDateOptions = {
  ALL_TIME: "all_time",
  LAST_MONTH: "last_month",
  LAST_THREE_MONTH: "last_three_month",
  LAST_SIX_MONTH: "last_six_month",
  LAST_YEAR: "last_year",
  DATE_RANGE: "date_range",
} as const;
export type TransactionDateOptions = (typeof TransactionDateOptions)[keyof typeof TransactionDateOptions];

/** Each with the key of its text. */
export const TRANSACTION_TYPE_OPTIONS = [
  { id: TransactionTypes.ALL_TYPES, label: "all_types" },
  { id: TransactionTypes.DEPOSIT, label: "deposits" },
  { id: TransactionTypes.WITHDRAWAL, label: "withdrawals" },
  { id: TransactionTypes.FRE_BONUS, label: "kivo_bucks" },
  { id: TransactionTypes.BONUS, label: "play_through_cash" },
] as const;

/** Each with the key of its text and how many months before this one it begins. */
export const TRANSACTION_DATE_OPTIONS = [
  { id: TransactionDateOptions.ALL_TIME, label: "all_time" },
  { id: TransactionDateOptions.LAST_MONTH, label: "last_month", monthsBack: 0 },
  { id: TransactionDateOptions.LAST_THREE_MONTH, label: "last_three_month", monthsBack: 2 },
  { id: TransactionDateOptions.LAST_SIX_MONTH, label: "last_six_month", monthsBack: 5 },
  { id: TransactionDateOptions.LAST_YEAR, label: "last_year", monthsBack: 11 },
  { id: TransactionDateOptions.DATE_RANGE, label: "by_date_range" },
] as const;

/** Between two moments. Without them it is all time. */
export type Period = { from?: number; to?: number };

const startOf = ({ year, month, day }: CalendarDay, daysLater = 0) =>
  new Date(year, month - 1, day + daysLater).getTime();

/** What the user means by a period: days and months where they are. */
export function getDateRangeFromOption(option: TransactionDateOptions, chosen: readonly CalendarDay[] = []): Period {
  if (option === TransactionDateOptions.DATE_RANGE) {
    const [first, last = first] = sortDays(chosen);
    return first && last ? { from: startOf(first), to: startOf(last, 1) - 1 } : {};
  }
  const period = TRANSACTION_DATE_OPTIONS.find(({ id }) => id === option);
  if (!period || !("monthsBack" in period)) return {};
  const today = convertDateToDateData(new Date());
  return { from: startOf({ ...today, month: today.month - period.monthsBack, day: 1 }), to: startOf(today, 1) - 1 };
}
