import { useEventStatus } from "../../sports/live/selectors";
import { getLogoColors } from "../../sports/logos/getLogoColors";
import { useFormatEventHeader } from "../eventHeader/useFormatEventHeader";
import { getTeamLogos, MatchupHeader } from "./MatchupHeader";

type Props = {
  event: Parameters<typeof useFormatEventHeader>[0];
  /** None of the legs below it counts. */
  isDisabled?: boolean;
};

/** The event above the legs that a bet has in it, as its record tells of it. */
export const EventMatchupHeader = ({ event, isDisabled = false }: Props) => (
  <MatchupHeader
    {...getTeamLogos(event, getLogoColors(event))}
    eventHeader={useFormatEventHeader(event)}
    isHeaderDisabled={isDisabled}
    isLive={(useEventStatus(event.id) ?? event.status) === "LIVE"}
  />
);
