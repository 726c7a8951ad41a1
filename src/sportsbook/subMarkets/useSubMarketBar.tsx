import { ChipBar } from "../../design/inputs/ChipBar";
import { ChipButton } from "../../design/inputs/ChipButton";
import { useStickyTabs } from "../../design/tabs/useStickyTabs";
import { useMarketName } from "../markets/marketNames";
import { useHasPublishedMarkets, usePublishedGroups } from "../markets/marketSelectors";
import { marketTypeId } from "../markets/marketTypeId";
import type { SbkMarketGroup } from "../markets/records";
import { useActiveSubMarket } from "./useActiveSubMarket";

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

type Request = {
  sportName: string;
  /** All of the category. */
  marketCategories: SbkMarketGroup[];
  /** The list that shows the chosen one. */
  tabKey: string;
};

/** Gives the market type that a tab's list shows, and for its `bar` the chips that choose another. */
export function useSubMarketBar({ sportName, marketCategories, tabKey }: Request) {
  const { activeSubMarket, setActiveSubMarket } = useActiveSubMarket(marketCategories);
  // The others stay in reach when the chosen kind has gone.
  const isOffered = useHasPublishedMarkets(marketCategories);
  const { tabListRefs, headerOffset } = useStickyTabs();
  const choose = (subMarket: SbkMarketGroup) => {
    setActiveSubMarket(subMarket);
    // Another list begins at its top. A header that has gone stays away.
    tabListRefs.get(tabKey)?.scrollTo(headerOffset.value);
  };
  const bar =
    activeSubMarket && isOffered ? (
      <SubMarketTabs
        sportName={sportName}
        marketCategories={marketCategories}
        activeSubMarket={activeSubMarket}
        setActiveSubMarket={choose}
      />
    ) : null;
  return { activeSubMarket, bar };
}
