import type { SbkEvent } from "../../sports/sportsbook/events";
import { useWinnerOdds } from "../markets/marketSelectors";
import { Odds } from "../markets/OddsText";
import type { Side } from "./TeamScore";

/** What a win of one side pays, as everywhere on the screen. */
export const WinnerOdds = ({ event, side }: { event: SbkEvent; side: Side }) => (
  <Odds odds={useWinnerOdds(event, side)} variant="bodySmall" color="gray2" />
);
