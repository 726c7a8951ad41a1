import { Box } from "../../design/primitives/Box";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { EventHudDetails } from "./matchUp/EventHudDetails";
import { SbkScoreboard } from "./SbkScoreboard";
import { SgcInfo } from "./SgcInfo";
import { useShowSgcInfo } from "./sameGame";

export type HudProps = {
  event: SbkEvent;
  /** As `getHudHeight` has it. */
  hudHeight: number;
  showScoreboard: boolean;
};

/** The notice about same-game combinations at a header's lower edge, where it applies. */
export const EventSgcInfo = ({ event }: Pick<HudProps, "event">) =>
  useShowSgcInfo(event.is_sgp_enabled) ? (
    <Box marginTop="s8" marginBottom="s12">
      <SgcInfo />
    </Box>
  ) : null;

/** The header of an event: its two teams and how the game stands, then the scores by period. */
export const EventHud = ({ event, hudHeight, showScoreboard }: HudProps) => (
  <Box height={hudHeight}>
    <EventHudDetails event={event} />
    {showScoreboard ? (
      <Box marginVertical="s16">
        <SbkScoreboard event={event} />
      </Box>
    ) : null}
    <EventSgcInfo event={event} />
  </Box>
);
