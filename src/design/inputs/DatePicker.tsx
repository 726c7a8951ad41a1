import { Picker } from "@react-native-picker/picker";
import { useTranslation } from "../../foundation/texts/texts";
import { Box } from "../primitives/Box";
import { pickerStyle, useItemColor } from "./picker/pickerStyles";

const EARLIEST_YEAR = 1900;
const monthName = new Intl.DateTimeFormat("en-US", { month: "long" });
const months = Array.from({ length: 12 }, (_, month) => monthName.format(new Date(2000, month, 1)));
const numbersUpTo = (count: number) => Array.from({ length: count }, (_, index) => String(index + 1));

/** Clamps the day to the month's last one. */
const dayOf = (year: number, month: number, day: number) =>
  new Date(year, month, Math.min(day, new Date(year, month + 1, 0).getDate()));

type PartProps = {
  label: string;
  flex: number;
  labels: readonly string[];
  index: number;
  onChoose: (index: number) => void;
};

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

/**
 * Chooses a past day with one platform picker each for month, day and year, so that a distant year is one step away.
 */
export function DatePicker({ date, onChange }: Props) {
  const { t } = useTranslation("date_picker");
  const [year, month, day] = [date.getFullYear(), date.getMonth(), date.getDate()];
  const latest = Math.max(new Date().getFullYear(), year);
  const years = Array.from({ length: latest - EARLIEST_YEAR + 1 }, (_, index) => String(latest - index));
  const days = numbersUpTo(new Date(year, month + 1, 0).getDate());
  return (
    <Box flexDirection="row" gap="s8">
      <PartPicker
        label={t("month")}
        flex={4.5}
        labels={months}
        index={month}
        onChoose={(index) => onChange(dayOf(year, index, day))}
      />
      <PartPicker
        label={t("day")}
        flex={2.3}
        labels={days}
        index={day - 1}
        onChoose={(index) => onChange(dayOf(year, month, index + 1))}
      />
      <PartPicker
        label={t("year")}
        flex={2.9}
        labels={years}
        index={latest - year}
        onChoose={(index) => onChange(dayOf(latest - index, month, day))}
      />
    </Box>
  );
}
