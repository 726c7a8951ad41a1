import { View } from "react-native";
import { SmallChevronDownIcon } from "../../icons/chevronIcons";
import { Row } from "../../primitives/Box";
import { Text } from "../../primitives/Text";
import { Touchable } from "../../primitives/Touchable";
import type { SelectionItem } from "../../sheets/SelectionSheet";
import { useAlerts } from "../../sheets/useAlerts";
import { common } from "../../tokens/common";
import { monthName, withMonth } from "../calendarDays";

/** `id` is the month's number, from 0. */
const months = Array.from({ length: 12 }, (_, month) => ({
  id: String(month),
  label: monthName(new Date(Date.UTC(2000, month))),
}));

/** The last 100 years, newest first. */
const years = Array.from({ length: 100 }, (_, yearsAgo) => {
  const year = String(new Date().getFullYear() - yearsAgo);
  return { id: year, label: year };
});

type SelectorProps = { items: readonly SelectionItem[]; chosen: number; onChoose: (value: number) => void };

function Selector({ items, chosen, onChoose }: SelectorProps) {
  const { showSelectionSheet } = useAlerts();
  const selection = items.find(({ id }) => id === String(chosen));
  const choose = () =>
    showSelectionSheet({
      title: "",
      items,
      selection: selection ?? items[0],
      onItemSelected: ({ id }) => onChoose(Number(id)),
    });
  return (
    <View style={common.halfWidth}>
      <Touchable role="button" onPress={choose} style={[common.row, common.alignCenter, { gap: 8 }]}>
        <Text variant="titleMedium">{selection?.label ?? chosen}</Text>
        <SmallChevronDownIcon />
      </Touchable>
    </View>
  );
}

type Props = { currentShownDate: Date; setCurrentShownDate: (date: Date) => void };

export function CalendarMonthYearSelectionHeader({ currentShownDate, setCurrentShownDate }: Props) {
  const [year, month] = [currentShownDate.getUTCFullYear(), currentShownDate.getUTCMonth()];
  const show = (newYear: number, newMonth: number) =>
    setCurrentShownDate(withMonth(currentShownDate, newYear, newMonth));
  return (
    <Row paddingHorizontal="s16" paddingVertical="s8">
      <Selector items={months} chosen={month} onChoose={(chosen) => show(year, chosen)} />
      <Selector items={years} chosen={year} onChoose={(chosen) => show(chosen, month)} />
    </Row>
  );
}
