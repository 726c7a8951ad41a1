import { EventStatus, Result } from "../../foundation/graphql/enumerations";
import { isPGA, nflFullSeason } from "../../sports/fantasy/leagues";
import { createTimeLabel, getTeamInfoText, hasEnded, type PlayerInEvent } from "./eventLabels";
import type { EventV2 } from "./events";

/** How a pick stands whose statistic is being followed. */
export type ProjectionStatus = { currentValue?: number | null; result?: Result | null };

type Described = PlayerInEvent | null | undefined;

const NOT_STARTED = "Not Started";

export function createStatusLabel(status: EventStatus | null, result?: Result | null) {
  if (result === Result.Void) return "";
  if (hasEnded(status)) return "Final";
  return status === EventStatus.InProgress ? "Current" : NOT_STARTED;
}

/** "Final: 23". Undefined while there is no value to speak of. */
export const createStatusWithValueLabel = (label: string, value?: number | null) =>
  label && label !== NOT_STARTED ? `${label}: ${value ?? "-"}` : undefined;

export const createCommonEventDescription = (event: EventV2, player: Described) => ({
  versusText: getTeamInfoText(event, player),
  eventTime: createTimeLabel(event, player),
});

const describe = (event: EventV2, player: Described) => {
  const { versusText, eventTime } = createCommonEventDescription(event, player);
  return { versusText: nflFullSeason(event.league) ? "Full Season" : versusText, eventTime };
};

/** For a pick: how its statistic stands takes the place of the time. */
export function createEventDescriptionWithStatus(
  event: EventV2,
  player: Described,
  { currentValue, result }: ProjectionStatus,
) {
  const { versusText, eventTime } = describe(event, player);
  const status = createStatusWithValueLabel(createStatusLabel(event.status, result), currentValue);
  return { versusText, eventTime: status ?? eventTime, tournamentName: "" };
}

/** For a player's row. */
export const createEventDescriptionWithoutStatus = (event: EventV2, player: Described) => ({
  ...describe(event, player),
  tournamentName: (isPGA(event.league) && event.name) || "",
});

type Subject = { projectionStatus?: ProjectionStatus | null; event: EventV2 | null | undefined; player: Described };

export function createEventDescriptionLabel({ projectionStatus, event, player }: Subject) {
  if (!event) return { versusText: "-", eventTime: "-", tournamentName: "-" };
  return projectionStatus
    ? createEventDescriptionWithStatus(event, player, projectionStatus)
    : createEventDescriptionWithoutStatus(event, player);
}
