import { memo } from "react";
import { Box } from "../../design/primitives/Box";
import { useIgnorePressesAfterMove } from "../../design/primitives/presses";
import { formatEventTeams } from "../../sports/scoreboard/getEventTitle";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { usePublishedMarkets } from "../markets/marketSelectors";
import type { SbkMarket } from "../markets/records";
import { GameNameContext } from "../options/ButtonName";
import { EventInfo } from "./EventInfo";
import { MarketLayouts } from "./MarketLayouts";

type Props = {
  event: SbkEvent;
  /** Markets of one type. */
  markets: SbkMarket[];
  /** The event's index in its list. */
  testID: string;
};

/** An event with one of its markets. Renders nothing while that isn't offered. */
export const LeagueMarketEventCard = memo(function LeagueMarketEventCard({ event, markets, testID }: Props) {
  const published = usePublishedMarkets(markets);
  const [first] = published;
  // The events below move when this card appears or disappears.
  useIgnorePressesAfterMove(!first);
  if (!first) return null;
  return (
    <Box gap="s16" paddingVertical="s16">
      <EventInfo event={event} testID={testID} />
      <GameNameContext value={formatEventTeams(event)}>
        <MarketLayouts key={first.id} event={event} markets={published} layout={first.layout} testID={testID} />
      </GameNameContext>
    </Box>
  );
});
