import { memo } from "react";
import { productFlag } from "../../session/state/flagsAndTexts";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { useEventHasScoreboard } from "../../sports/live/selectors";
import { useEvent } from "../../sports/sportsbook/events";
import { type EventV2, isTeamEvent, type TeamEvent } from "../events/events";
import { sportsbookIdOf } from "../events/livePeriod";
import { BasicEventHeader, BorderTopWrapper } from "./EventHeader";
import { PickemScoreBoardAccordion, PickemScoreBoardWithSubscription } from "./PickemScoreBoard";

const scoreboardLeagues: string[] = ["NFL", "NBA", "MLB", "NHL"];
const notBegun: string[] = ["SCHEDULED", "DELAYED"];

type Props = { event: EventV2 | undefined; showGameTrackerTooltip: boolean };

function TeamEventHeader({ event: eventInfo, showGameTrackerTooltip }: Props & { event: TeamEvent }) {
  const { data: event, refetch } = useEvent(sportsbookIdOf(eventInfo));
  const hasScoreboard = useEventHasScoreboard(event);
  if (!event || !hasScoreboard) return <BasicEventHeader event={eventInfo} />;
  const board = { event, eventInfo, showGameTrackerTooltip };
  return (
    <BorderTopWrapper>
      {event.status === "LIVE" ? (
        <PickemScoreBoardWithSubscription {...board} refetch={refetch} />
      ) : (
        <PickemScoreBoardAccordion {...board} />
      )}
    </BorderTopWrapper>
  );
}

/** Heads the picks of one event: with the score once there is one. */
export const EntrySectionEventHeader = memo(function EntrySectionEventHeader({ event, ...props }: Props) {
  const hasScoreboards = useJurisdictionStore(productFlag("scoreboard_enabled"));
  const isScored =
    hasScoreboards &&
    isTeamEvent(event) &&
    scoreboardLeagues.includes(event.league) &&
    !!sportsbookIdOf(event) &&
    !notBegun.includes(event.status ?? "SCHEDULED");
  return isScored ? <TeamEventHeader event={event} {...props} /> : <BasicEventHeader event={event} />;
});
