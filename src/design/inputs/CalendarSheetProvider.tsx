import { loadLater } from "../../foundation/loadLater";
import type { ScreenNavBarProps } from "../screen/ScreenNavBar";
import { createSheetProvider } from "../sheets/createSheetProvider";
import type { CalendarProps } from "./calendar/Calendar";
import type { CalendarDay } from "./calendarDays";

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

const CalendarSheetModal = loadLater(() => import("./calendar/CalendarSheetModal"));

/** The app-wide sheet in which the user chooses a day or a range of days. */
export const [CalendarSheetProvider, useCalendarSheet] = createSheetProvider(CalendarSheetModal, ({ show }) => ({
  showCalendarSheetModal: (options: CalendarSheetOptions = {}) => show(options),
}));
