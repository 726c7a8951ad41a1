import { memo } from "react";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { usePublishedMarkets } from "../markets/marketSelectors";
import type { SbkMarket, SbkMarketGroup } from "../markets/records";
import { MarketSection } from "./MarketSection";

const none: SbkMarket[] = [];

type Props = { marketCategory: SbkMarketGroup; event: SbkEvent; isExpanded: boolean; testID?: string };

/** The markets of one type, as long as any of them is offered. */
export const MarketAccordion = memo(function MarketAccordion({ marketCategory, ...section }: Props) {
  const [main, ...others] = usePublishedMarkets(marketCategory.markets ?? none);
  return main ? <MarketSection {...section} markets={[main, ...others]} layout={marketCategory.layout} /> : null;
});
