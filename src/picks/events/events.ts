import {
  type EventAttributesType,
  EventStatus,
  type PlayerAttributesType,
} from "../../foundation/graphql/enumerations";
import type {
  EventInfoDataFragment,
  PlayerInfoFragment,
  PlayerProjectionFragment,
  TeamInfoFragment,
} from "../graphql/documents";

export type Projection = PlayerProjectionFragment;

/** Some queries omit the projections, and the players of teams and events. */
export type Player = PlayerInfoFragment & { projections?: Projection[] | null };
export type Team = TeamInfoFragment & { players?: Player[] | null };

type EventInfo = Omit<EventInfoDataFragment, "__typename">;

/** The away team comes first. */
export type TeamEvent = EventInfo & { __typename: "TeamVersusEvent" | "TeamTournamentEvent"; teams: Team[] | null };
type IndividualEvent = EventInfo & {
  __typename: "IndividualVersusEvent" | "IndividualTournamentEvent";
  players?: Player[] | null;
};

export type EventV2 = TeamEvent | IndividualEvent;

type Missing = null | undefined;

export const isTeamEvent = (event: EventV2 | Missing): event is TeamEvent =>
  event?.__typename === "TeamVersusEvent" || event?.__typename === "TeamTournamentEvent";

export const isIndividualEvent = (event: EventV2 | Missing): event is IndividualEvent =>
  event?.__typename === "IndividualVersusEvent" || event?.__typename === "IndividualTournamentEvent";

const statusesAcceptingBets: EventStatus[] = [EventStatus.Scheduled, EventStatus.Delayed, EventStatus.InProgress];

export const isEventAcceptingBets = ({ status }: Pick<EventV2, "status">) =>
  !!status && statusesAcceptingBets.includes(status);

type WithAttributes<Key> = { attributes?: { key: Key; value: string | null }[] | null } | Missing;

const findAttribute = <Key>(owner: WithAttributes<Key>, key: Key | Missing) =>
  owner?.attributes?.find((attribute) => attribute.key === key)?.value ?? undefined;

export const findEventAttribute = (event: WithAttributes<EventAttributesType>, key: EventAttributesType | Missing) =>
  findAttribute(event, key);

export const findPlayerAttribute = (
  player: WithAttributes<PlayerAttributesType>,
  key: PlayerAttributesType | Missing,
) => findAttribute(player, key);

export const eventUtils = {
  getAllPlayers(event: EventV2 | Missing): Player[] {
    if (isTeamEvent(event)) return event.teams?.flatMap(({ players }) => players ?? []) ?? [];
    return (isIndividualEvent(event) && event.players) || [];
  },

  /** Maps player ids to projections. For a player in several events, the last event's projections win. */
  getAllPlayersAsMap: (events: EventV2[] | Missing): Map<string, Player["projections"]> =>
    new Map(events?.flatMap(eventUtils.getAllPlayers).map(({ id, projections }) => [id, projections])),

  getTeams: (event: EventV2 | Missing): [away?: Team, home?: Team] =>
    isTeamEvent(event) ? [event.teams?.[0], event.teams?.[1]] : [undefined, undefined],

  getTeamById: (event: EventV2 | Missing, teamId: string | Missing): Team | undefined =>
    isTeamEvent(event) ? event.teams?.find(({ id }) => id === teamId) : undefined,
};
