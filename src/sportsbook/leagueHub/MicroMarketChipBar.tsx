import { ChipBar } from "../../design/inputs/ChipBar";
import { ChipButton } from "../../design/inputs/ChipButton";
import { useMarketName } from "../markets/marketNames";
import type { MicroMarketChip } from "./microMarketRows";

type ChipProps = { sportName: string; chip: MicroMarketChip; active: boolean; onPress: () => void; testID: string };

function Chip({ sportName, chip: { marketType, side }, ...button }: ChipProps) {
  const label = useMarketName({ sportName, marketType, fallback: marketType.code, replaceTeamBySide: side });
  return <ChipButton label={label} {...button} />;
}

type Props = {
  sportName: string;
  chipItems: MicroMarketChip[];
  activeMicroMarket: MicroMarketChip;
  setActiveMicroMarket: (chip: MicroMarketChip) => void;
};

/** Lets the user choose one kind of micro-market. */
export const MicroMarketChipBar = ({ sportName, chipItems, activeMicroMarket, setActiveMicroMarket }: Props) => (
  <ChipBar items={chipItems} idOf={({ id }) => id} onChoose={setActiveMicroMarket}>
    {(chip, choose, place) => (
      <Chip
        sportName={sportName}
        chip={chip}
        active={chip.id === activeMicroMarket.id}
        onPress={choose}
        testID={`subMarketTab-${place}`}
      />
    )}
  </ChipBar>
);
