import { Box } from "../../design/primitives/Box";
import { LiveScoreBoard } from "../scoreboard/LiveScoreBoard";
import type { SbkEvent } from "../sportsbook/events";

type Props = { event: SbkEvent; explainsTracker?: boolean };

/** The card of an event, as the live feed moves it on. */
export const LiveCard = ({ event, explainsTracker = false }: Props) => (
  <Box testID={`card-${event.id}`}>
    <LiveScoreBoard event={event} showGameTrackerTooltip={explainsTracker} screenName="Gallery_GameTrackerTooltip" />
  </Box>
);
