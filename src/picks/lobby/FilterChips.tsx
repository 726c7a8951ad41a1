import { ScrollView, StyleSheet } from "react-native";
import { ChipButton } from "../../design/inputs/ChipButton";
import { ownSwipes } from "../../design/screen/ownSwipes";

type Chip = { key: string; label: string };

type Props = {
  chips: readonly Chip[];
  chosen: string | undefined;
  onChoose: (index: number) => void;
  testIDOf: (chip: Chip) => string;
  showsIndicator?: boolean;
};

/** A row of chips of which one is chosen. */
export const FilterChips = ({ chips, chosen, onChoose, testIDOf, showsIndicator = false }: Props) => (
  <ScrollView
    horizontal
    {...ownSwipes}
    showsHorizontalScrollIndicator={showsIndicator}
    style={styles.bar}
    contentContainerStyle={styles.chips}
  >
    {chips.map((chip, index) => (
      <ChipButton
        key={chip.key}
        label={chip.label}
        active={chip.key === chosen}
        onPress={() => onChoose(index)}
        testID={testIDOf(chip)}
      />
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  bar: { flexGrow: 0 },
  chips: { minWidth: "100%", paddingHorizontal: 16, gap: 8 },
});
