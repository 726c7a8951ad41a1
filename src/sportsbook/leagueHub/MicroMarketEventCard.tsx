import { memo } from "react";
import { Box } from "../../design/primitives/Box";
import { useMovingRows } from "../../design/primitives/useSeenPress";
import { EventInfo } from "../events/EventInfo";
import { MarketLayouts } from "../events/MarketLayouts";
import { AnimatedMicroMarketDescription } from "../markets/AnimatedMicroMarketDescription";
import { useIsMarketPublished, useMarketStatus } from "../markets/marketSelectors";
import { generateUniqueMicroMarketId, useMicroMarket } from "../microMarkets/microMarketCache";
import type { MicroMarketRow } from "./microMarketRows";

/** A game with what can be bet on about its next moment. The next market takes the place of the last. */
export const MicroMarketEventCard = memo(function MicroMarketEventCard({
  event,
  market: read,
  testID,
}: MicroMarketRow & { testID: string }) {
  const market = useMicroMarket(generateUniqueMicroMarketId(read)) ?? read;
  const isPublished = useIsMarketPublished(market);
  const isSuspended = useMarketStatus(market.id) === "SUSPENDED";
  useMovingRows(market.id);
  return (
    <Box gap="s12" paddingVertical="s16">
      <EventInfo event={event} testID={testID} />
      <AnimatedMicroMarketDescription
        event={event}
        marketType={market.market_type}
        showDescription={isPublished && !isSuspended}
        prependTeamName
      />
      <MarketLayouts event={event} markets={[market]} layout={market.layout} testID={testID} />
    </Box>
  );
});
