import { useState } from "react";
import { useTranslation } from "../../../foundation/texts/texts";
import { Box } from "../../primitives/Box";
import { Button } from "../../primitives/Button";
import { ScreenNavBar, type ScreenNavBarProps } from "../../screen/ScreenNavBar";
import type { SheetProps } from "../../sheets/appSheet";
import { Modal } from "../../sheets/Modal";
import { type CalendarDay, convertDateToDateData, generateDateRangeObject, sortDays } from "../calendarDays";
import { Calendar, type CalendarProps } from "./Calendar";
import { CalendarMonthYearSelectionHeader } from "./CalendarMonthYearSelectionHeader";

const toUtcDate = ({ year, month, day }: CalendarDay) => new Date(Date.UTC(year, month - 1, day));

type CalendarSheetOptions = Partial<CalendarProps> & {
  /** Receives no day, one, or the two ends of a range, the earlier first. */
  onApply?: (selection: CalendarDay[]) => void;
  /** Called once the user has closed the sheet without applying: despite its name, no date was selected. */
  selectDate?: () => void;
  selectedDates?: readonly CalendarDay[];
  closeIconMode?: ScreenNavBarProps["closeIconMode"];
  allowRangeSelection?: boolean;
  /** Shows selectors of month and year in place of the month's name and arrows. */
  showMonthYearHeader?: boolean;
};

function CalendarSheet({
  onApply,
  selectDate: onCancel,
  selectedDates = [],
  closeIconMode = "back",
  allowRangeSelection = true,
  showMonthYearHeader = false,
  customHeader,
  close,
  ...calendar
}: CalendarSheetOptions & { close: (afterClosed?: () => void) => void }) {
  const { t } = useTranslation("date_picker");
  const [selection, setSelection] = useState(() => sortDays(selectedDates));
  const today = convertDateToDateData(new Date());
  const [shownDate, setShownDate] = useState(() => toUtcDate(selection[0] ?? today));

  const choose = (day: CalendarDay) =>
    setSelection((previous) => (allowRangeSelection && previous.length === 1 ? sortDays([...previous, day]) : [day]));
  const apply = () => {
    onApply?.(selection);
    close();
  };
  return (
    <Box paddingHorizontal="s16" paddingBottom="s8" gap="s12">
      <ScreenNavBar
        closeIconMode={closeIconMode}
        title={allowRangeSelection ? t("choose_a_date_or_date_range") : t("choose_a_date")}
        onClose={() => close(() => onCancel?.())}
      />
      <Calendar
        current={shownDate}
        onMonthChange={setShownDate}
        maxDate={today.dateString}
        markedDates={generateDateRangeObject(selection)}
        onDayPress={choose}
        customHeader={
          showMonthYearHeader ? (
            <CalendarMonthYearSelectionHeader currentShownDate={shownDate} setCurrentShownDate={setShownDate} />
          ) : (
            customHeader
          )
        }
        {...calendar} // callers may replace any of the props above
      />
      <Button hierarchy="primary" label={t("common:apply")} onPress={apply} />
      {allowRangeSelection ? (
        <Button hierarchy="secondary" label={t("clear_selection")} onPress={() => setSelection([])} />
      ) : null}
    </Box>
  );
}

/** The sheet is dragged only after a vertical move of 10 points. Horizontal swipes are for the calendar. */
const activeOffsetY: [number, number] = [-10, 10];

export default function CalendarSheetModal({ modalRef, params }: SheetProps<CalendarSheetOptions>) {
  return (
    <Modal id="calendar-sheet" modalRef={modalRef} dismissible={false} activeOffsetY={activeOffsetY}>
      <CalendarSheet {...params} close={(afterClosed) => modalRef.current?.close(afterClosed)} />
    </Modal>
  );
}
