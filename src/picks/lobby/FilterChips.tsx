import { ChipBar } from "../../design/inputs/ChipBar";
import { ChipButton } from "../../design/inputs/ChipButton";

type Chip = { key: string; label: string };

type Props = {
  chips: readonly Chip[];
  chosen: string | undefined;
  onChoose: (index: number) => void;
  testIDOf: (chip: Chip) => string;
};

/** A row of chips of which one is chosen. */
export const FilterChips = ({ chips, chosen, onChoose, testIDOf }: Props) => (
  <ChipBar items={chips} idOf={({ key }) => key} onChoose={(chip) => onChoose(chips.indexOf(chip))}>
    {(chip, choose) => (
      <ChipButton label={chip.label} active={chip.key === chosen} onPress={choose} testID={testIDOf(chip)} />
    )}
  </ChipBar>
);
