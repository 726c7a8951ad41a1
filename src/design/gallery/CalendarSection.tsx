/*
 * Opens the calendar sheet for a range or for one day and prints what it reports. Both buttons
 * store the applied days in the same state, so the latest applied selection replaces the one
 * before.
 */
import { useState } from "react";
import type { CalendarDay } from "../inputs/calendarDays";
import { showCalendarSheetModal } from "../inputs/calendarSheet";
import { Button } from "../primitives/Button";
import { Text } from "../primitives/Text";
import { Example, SideBySide } from "./Example";

export default function CalendarSection() {
  // Only the range button passes this back as `selectedDates`, so a day applied through "One day"
  // is also the selection with which the range sheet opens next.
  const [selectedDates, setSelectedDates] = useState<CalendarDay[]>([]);
  const [cancelCount, setCancelCount] = useState(0);
  // Two days read "A to B" and one reads "A". An empty list gives an empty string, which the text
  // shows as "none".
  const chosenDates = selectedDates.map(({ dateString }) => dateString).join(" to ");
  return (
    <Example name="showCalendarSheetModal">
      <SideBySide>
        <Button
          label="Range"
          onPress={() =>
            showCalendarSheetModal({
              selectedDates,
              onApply: setSelectedDates,
              // Despite its name, this is called when the user closes the sheet without applying a selection.
              selectDate: () => setCancelCount(cancelCount + 1),
            })
          }
        />
        <Button
          label="One day"
          onPress={() =>
            showCalendarSheetModal({
              allowRangeSelection: false,
              showMonthYearHeader: true,
              closeIconMode: "close",
              onApply: setSelectedDates,
            })
          }
        />
      </SideBySide>
      <Text testID="chosen">{`Chosen: ${chosenDates || "none"}, cancelled ${cancelCount} times`}</Text>
    </Example>
  );
}
