import { loadLater } from "../../foundation/loadLater";
import { appSheet } from "../sheets/appSheet";

/** Lets the user choose a day or a range of days. */
export const showCalendarSheetModal = appSheet(loadLater(() => import("./calendar/CalendarSheetModal")));
