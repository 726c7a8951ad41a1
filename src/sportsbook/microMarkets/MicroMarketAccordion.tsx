import { memo } from "react";
import { useIgnorePressesAfterChangeOf } from "../../design/primitives/presses";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { MarketSection } from "../accordions/MarketAccordion";
import { useIsMarketPublished, useMarketStatus } from "../markets/marketSelectors";
import type { SbkMarket } from "../markets/records";
import { useMicroMarket } from "./microMarketCache";

type Props = { event: SbkEvent; isExpanded: boolean; testID?: string };

function CurrentMarket({ market, ...section }: Props & { market: SbkMarket }) {
  const isPublished = useIsMarketPublished(market);
  const isSuspended = useMarketStatus(market.id) === "SUSPENDED";
  // Ignores a press that was meant for the previous market.
  useIgnorePressesAfterChangeOf(market.id);
  return (
    <MarketSection
      {...section}
      markets={[market]}
      layout={market.layout}
      showDescription={isPublished && !isSuspended}
    />
  );
}

/** The market about the next play or pitch of a game. The row and its open state stay when the next market replaces it. */
export const MicroMarketAccordion = memo(function MicroMarketAccordion({
  microMarketId,
  ...section
}: Props & { microMarketId: string }) {
  const market = useMicroMarket(microMarketId);
  return market ? <CurrentMarket {...section} market={market} /> : null;
});
