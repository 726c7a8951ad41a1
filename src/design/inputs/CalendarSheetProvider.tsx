import { loadLater } from "../../foundation/loadLater";
import { createSheetProvider } from "../sheets/createSheetProvider";
import type { CalendarSheetOptions } from "./calendar/options";

const CalendarSheetModal = loadLater(() => import("./calendar/CalendarSheetModal"));

/** The app-wide sheet in which the user chooses a day or a range of days. */
export const [CalendarSheetProvider, useCalendarSheet] = createSheetProvider(CalendarSheetModal, ({ show }) => ({
  showCalendarSheetModal: (options: CalendarSheetOptions = {}) => show(options),
}));
