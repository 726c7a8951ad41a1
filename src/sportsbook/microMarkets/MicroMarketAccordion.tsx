import { memo } from "react";
import { useMovingRows } from "../../design/primitives/useSeenPress";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { MarketSection } from "../accordions/MarketSection";
import { useIsMarketPublished, useMarketStatus } from "../markets/marketSelectors";
import type { SbkMarket } from "../markets/records";
import { useMicroMarket } from "./microMarketCache";

type Props = { event: SbkEvent; isExpanded: boolean; testID?: string };

function CurrentMarket({ market, ...section }: Props & { market: SbkMarket }) {
  const isPublished = useIsMarketPublished(market);
  const isSuspended = useMarketStatus(market.id) === "SUSPENDED";
  // The next market's buttons come under a finger that was meant for the last one's.
  useMovingRows(market.id);
  return (
    <MarketSection
      {...section}
      markets={[market]}
      layout={market.layout}
      showDescription={isPublished && !isSuspended}
    />
  );
}

/** What can be bet on about the next moment of a game. It stays in its place, and as open as it is, from one to the next. */
export const MicroMarketAccordion = memo(function MicroMarketAccordion({
  microMarketId,
  ...section
}: Props & { microMarketId: string }) {
  const market = useMicroMarket(microMarketId);
  return market ? <CurrentMarket {...section} market={market} /> : null;
});
