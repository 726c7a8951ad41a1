/*
 * Lets the user choose a date in three pickers whose entries are identified by position.
 * `DatePicker` turns the date into three indexes, and each choice turns one index back into a
 * month, day or year and builds a new date from it. It holds no state, so the caller must pass the
 * new `date` back for the pickers to move. New dates are at local midnight, so a time of day in
 * `date` is lost.
 */
import { Picker } from "@react-native-picker/picker";
import { useTranslation } from "../../foundation/texts/texts";
import { Box } from "../primitives/Box";
import { pickerStyle, useItemColor } from "./picker/pickerStyles";

const EARLIEST_YEAR = 1900;
const monthName = new Intl.DateTimeFormat("en-US", { month: "long" });
/**
 * The first day exists in every month, so no month is skipped by rolling over. The names are also
 * the keys of the picker items and must differ.
 */
const months = Array.from({ length: 12 }, (_, month) => monthName.format(new Date(2000, month, 1)));
const numbersUpTo = (count: number) => Array.from({ length: count }, (_, index) => String(index + 1));

/**
 * Day 0 of the next month is the last day of this one: for February 2024, `new Date(2024, 2, 0)`
 * is 29 February. December works too, as month 12 rolls over into the next year.
 */
const getDaysInMonth = (year: number, month: number) => new Date(year, month + 1, 0).getDate();

/** If the month is shorter, returns its last day. */
const createDate = (year: number, month: number, day: number) =>
  new Date(year, month, Math.min(day, getDaysInMonth(year, month)));

type PartProps = {
  label: string;
  flex: number;
  labels: readonly string[];
  index: number;
  onChoose: (index: number) => void;
};

/**
 * Positions go through the picker as strings and come back through `Number`, so `onChoose`
 * receives an index into `labels`, not the text shown.
 */
function PartPicker({ label, flex, labels, index, onChoose }: PartProps) {
  const itemColor = useItemColor();
  return (
    <Box flex={flex}>
      <Picker
        aria-label={label}
        mode="dropdown"
        selectedValue={String(index)}
        onValueChange={(value) => onChoose(Number(value))}
        dropdownIconColor={itemColor}
        style={pickerStyle}
      >
        {labels.map((text, index) => (
          <Picker.Item key={text} label={text} value={String(index)} color={itemColor} />
        ))}
      </Picker>
    </Box>
  );
}

type Props = {
  date: Date;
  /** Called after each choice of a month, day or year. */
  onChange: (date: Date) => void;
};

/** Chooses a day with one platform picker each for month, day and year, so that a distant year is one step away. */
export function DatePicker({ date, onChange }: Props) {
  const { t } = useTranslation("date_picker");
  const [year, month, day] = [date.getFullYear(), date.getMonth(), date.getDate()];
  // A date in a later year extends the list, so that its own year can still be selected.
  const latestYear = Math.max(new Date().getFullYear(), year);
  // Newest first, so an index is the number of years before `latestYear`. If that is 2025, the
  // year 2000 has index 25.
  const years = Array.from({ length: latestYear - EARLIEST_YEAR + 1 }, (_, yearsAgo) => String(latestYear - yearsAgo));
  // Depends on the month shown. Going from 31 January to February 2025 gives the 28th, and this
  // list then has 28 entries.
  const days = numbersUpTo(getDaysInMonth(year, month));
  // The pickers' widths fit "September", two digits and four digits.
  return (
    <Box flexDirection="row" gap="s8">
      <PartPicker
        label={t("month")}
        flex={4.5}
        labels={months}
        index={month}
        onChoose={(index) => onChange(createDate(year, index, day))}
      />
      <PartPicker
        label={t("day")}
        flex={2.3}
        labels={days}
        index={day - 1}
        onChoose={(index) => onChange(createDate(year, month, index + 1))}
      />
      <PartPicker
        label={t("year")}
        flex={2.9}
        labels={years}
        index={latestYear - year}
        onChoose={(index) => onChange(createDate(latestYear - index, month, day))}
      />
    </Box>
  );
}
