import { Picker } from "@react-native-picker/picker";
import { useTranslation } from "../../foundation/texts/texts";
import { Box } from "../primitives/Box";
import { pickerStyle, useItemColor } from "./picker/look";

const EARLIEST_YEAR = 1900;
const monthName = new Intl.DateTimeFormat("en-US", { month: "long" });
const months = Array.from({ length: 12 }, (_, month) => monthName.format(new Date(2000, month, 1)));
const countUp = (count: number) => Array.from({ length: count }, (_, index) => String(index + 1));

/** Clamps the day to the month's last one. */
const dayOf = (year: number, month: number, day: number) =>
  new Date(year, month, Math.min(day, new Date(year, month + 1, 0).getDate()));

type PartProps = {
  label: string;
  flex: number;
  labels: readonly string[];
  index: number;
  turnTo: (index: number) => void;
};

function Part({ label, flex, labels, index, turnTo }: PartProps) {
  const itemColor = useItemColor();
  return (
    <Box flex={flex}>
      <Picker
        aria-label={label}
        mode="dropdown"
        selectedValue={String(index)}
        onValueChange={(value) => turnTo(Number(value))}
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

/**
 * Chooses a past day with one platform picker each for month, day and year, so that a distant year is one step away.
 */
export function DatePicker({ date, onChange }: Props) {
  const { t } = useTranslation("date_picker");
  const [year, month, day] = [date.getFullYear(), date.getMonth(), date.getDate()];
  const latest = Math.max(new Date().getFullYear(), year);
  const years = Array.from({ length: latest - EARLIEST_YEAR + 1 }, (_, index) => String(latest - index));
  const days = countUp(new Date(year, month + 1, 0).getDate());
  return (
    <Box flexDirection="row" gap="s8">
      <Part
        label={t("month")}
        flex={4.5}
        labels={months}
        index={month}
        turnTo={(index) => onChange(dayOf(year, index, day))}
      />
      <Part
        label={t("day")}
        flex={2.3}
        labels={days}
        index={day - 1}
        turnTo={(index) => onChange(dayOf(year, month, index + 1))}
      />
      <Part
        label={t("year")}
        flex={2.9}
        labels={years}
        index={latest - year}
        turnTo={(index) => onChange(dayOf(latest - index, month, day))}
      />
    </Box>
  );
}
