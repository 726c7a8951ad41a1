import { useStickyTabs } from "../../design/tabs/useStickyTabs";
import { useHasPublishedMarkets } from "../markets/marketSelectors";
import type { SbkMarketGroup } from "../markets/records";
import { SubMarketTabs } from "./SubMarketTabs";
import { useActiveSubMarket } from "./useActiveSubMarket";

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
