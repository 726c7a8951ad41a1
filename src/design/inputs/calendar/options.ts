import type { ScreenNavBarProps } from "../../screen/ScreenNavBar";
import type { CalendarDay } from "../calendarDays";
import type { CalendarProps } from "./Calendar";

export type CalendarSheetOptions = Partial<CalendarProps> & {
  /** Receives no day, one, or the two ends of a range, the earlier first. */
  onApply?: (selection: CalendarDay[]) => void;
  /** Called once the user has closed the sheet without applying. */
  selectDate?: () => void;
  selectedDates?: readonly CalendarDay[];
  closeIconMode?: ScreenNavBarProps["closeIconMode"];
  allowRangeSelection?: boolean;
  /** Shows selectors of month and year in place of the month's name and arrows. */
  showMonthYearHeader?: boolean;
};
