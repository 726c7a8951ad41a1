import { memo } from "react";
import { Box } from "../../design/primitives/Box";
import { useIgnorePressesAfterChangeOf } from "../../design/primitives/presses";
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
  /** Ends the test ids of the card's parts, like "homeTeamName-3". It is the event's index in its list. */
  testID: string;
};

/** An event with its markets of one type. Renders nothing while none of them is offered. */
export const LeagueMarketEventCard = memo(function LeagueMarketEventCard({ event, markets, testID }: Props) {
  const published = usePublishedMarkets(markets);
  const [first] = published;
  const isShown = !!first;
  // The events below move when this card appears or disappears.
  useIgnorePressesAfterChangeOf(isShown);
  if (!first) return null;
  return (
    <Box gap="s16" paddingVertical="s16">
      <EventInfo event={event} testID={testID} />
      <GameNameContext value={formatEventTeams(event)}>
        <MarketLayouts event={event} markets={published} layout={first.layout} testID={testID} />
      </GameNameContext>
    </Box>
  );
});
