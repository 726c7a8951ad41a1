import { memo } from "react";
import { Box } from "../../design/primitives/Box";
import { useBulkEventStatus } from "../../sports/live/selectors";
import { LiveScoreBoard } from "../../sports/scoreboard/LiveScoreBoard";
import type { PlacedBet, PlacedBetEvent } from "../betslip/placedBets";
import { BetSelectionList } from "./BetSelectionList";

type ItemProps = {
  event: PlacedBetEvent;
  isLastEvent: boolean;
  isCashedOut?: boolean;
  showGameTrackerTooltip?: boolean;
};

/** An event of a bet: how it stands, and what was bet on. */
export const EventGroupingItem = memo(function EventGroupingItem({
  event,
  isLastEvent,
  isCashedOut = false,
  showGameTrackerTooltip,
}: ItemProps) {
  return (
    <Box>
      <LiveScoreBoard
        event={event}
        showGameTrackerTooltip={showGameTrackerTooltip}
        screenName="SBK_BetDetailScreen_GameTrackerTooltip"
      />
      <BetSelectionList event={event} isLastEvent={isLastEvent} isCashedOut={isCashedOut} variant="l" />
    </Box>
  );
});

/** All events of a bet. */
export function EventGrouping({ bet: { events, has_been_cashed_out } }: { bet: PlacedBet }) {
  const firstLive = useBulkEventStatus(events.map(({ id }) => id)).indexOf("LIVE");
  return (
    <Box>
      {events.map((event, index) => (
        <EventGroupingItem
          // An event may come twice, a leg never.
          key={event.selections[0]?.id ?? event.id}
          event={event}
          isLastEvent={index === events.length - 1}
          isCashedOut={has_been_cashed_out}
          showGameTrackerTooltip={index === firstLive}
        />
      ))}
    </Box>
  );
}
