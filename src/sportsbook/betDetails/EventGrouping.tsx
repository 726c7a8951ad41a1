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

/** An event's scoreboard, and the bet's legs in it. */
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

export function EventGrouping({ bet: { events, has_been_cashed_out } }: { bet: PlacedBet }) {
  const firstLiveIndex = useBulkEventStatus(events.map(({ id }) => id)).indexOf("LIVE");
  return (
    <Box>
      {events.map((event, index) => (
        <EventGroupingItem
          // The same event may be listed twice, but no leg is.
          key={event.selections[0]?.id ?? event.id}
          event={event}
          isLastEvent={index === events.length - 1}
          isCashedOut={has_been_cashed_out}
          showGameTrackerTooltip={index === firstLiveIndex}
        />
      ))}
    </Box>
  );
}
