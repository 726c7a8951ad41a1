import { ChipBar } from "../../design/inputs/ChipBar";
import { ChipButton } from "../../design/inputs/ChipButton";
import { useMarketName } from "../markets/marketNames";
import { usePublishedGroups } from "../markets/marketSelectors";
import { marketTypeId } from "../markets/marketTypeId";
import type { SbkMarketGroup } from "../markets/records";

type ItemProps = {
  sportName: string;
  marketCategory: SbkMarketGroup;
  isSelected: boolean;
  onPress: () => void;
  testID: string;
};

function SubMarketTabItem({ sportName, marketCategory, isSelected, onPress, testID }: ItemProps) {
  const { market_type: marketType } = marketCategory;
  const label = useMarketName({ sportName, marketType, fallback: marketType.code });
  return <ChipButton label={label} active={isSelected} onPress={onPress} testID={testID} />;
}

type Props = {
  sportName: string;
  /** All of the category. Those with nothing to bet on have no chip. */
  marketCategories: SbkMarketGroup[];
  activeSubMarket: SbkMarketGroup;
  setActiveSubMarket: (subMarket: SbkMarketGroup) => void;
};

/** Lets the user choose one market type of a category. */
export function SubMarketTabs({ sportName, marketCategories, activeSubMarket, setActiveSubMarket }: Props) {
  const offered = usePublishedGroups(marketCategories);
  return (
    <ChipBar
      items={marketCategories.filter((group) => offered.includes(group) || group === activeSubMarket)}
      idOf={({ market_type }) => marketTypeId(market_type)}
      onChoose={setActiveSubMarket}
    >
      {(group, choose, place) => (
        <SubMarketTabItem
          sportName={sportName}
          marketCategory={group}
          isSelected={group === activeSubMarket}
          onPress={choose}
          testID={`subMarketTab-${place}`}
        />
      )}
    </ChipBar>
  );
}
