/*
 * Builds sample records for the picks gallery. Each builder starts from a complete default and
 * lays the given fields over it last, so a caller names just what differs. The overlay is shallow:
 * a nested object such as team or projection is replaced whole, and a caller that wants to change
 * one of its fields has to spread the default first. Arrays and nested records are made anew on
 * each call.
 */
import type { Outcome } from "../../foundation/graphql/enumerations";
import { logoAddress, photoAddress } from "../../sports/gallery/pictureAddress";
import type { ListedPick } from "../entries/entryFigures";
import type { EventV2, Projection, TeamEvent } from "../events/events";
import type { LobbyPlayer } from "../events/players";

/**
 * The option id defaults to the outcome, which keeps the two options of a line distinct. Two lines
 * built this way share option ids unless others are given.
 */
export const optionOf = (outcome: Outcome, marketOptionId: string = outcome) =>
  ({ __typename: "AllowedOption", marketOptionId, outcome }) as const;

/** More or less than 275.5 pass yards, but for what is given. */
export const aLine = (line: Partial<Projection> = {}): Projection => ({
  __typename: "Projection",
  marketId: "m1",
  marketStatus: "OPENED",
  isLive: false,
  type: "REGULAR",
  label: "Pass yards",
  name: "Pass yards",
  key: "pass-yards",
  order: 1,
  value: 275.5,
  nonRegularPercentage: null,
  nonRegularValue: null,
  currentValue: null,
  allowedOptions: [optionOf("MORE"), optionOf("LESS")],
  ...line,
});

/**
 * Comes with one default line. Passing projections replaces that list, and passing an empty list
 * gives a player without lines.
 */
export const aPlayer = (player: Partial<LobbyPlayer> = {}): LobbyPlayer => ({
  __typename: "Player",
  id: "player-7",
  firstName: "Marcus",
  lastName: "Bell",
  icon: photoAddress(7),
  position: "QB",
  jerseyNumber: 7,
  attributes: [],
  projections: [aLine()],
  league: "NFL",
  sport: "AMERICAN_FOOTBALL",
  team: {
    __typename: "Team",
    id: "team-1",
    name: "Chiefs",
    league: "NFL",
    sport: "AMERICAN_FOOTBALL",
    color: "#E31837",
    secondaryColor: "#FFB81C",
    icon: logoAddress("KC-E31837-FFB81C"),
    largeIcon: logoAddress("KC-E31837-FFB81C"),
    players: [],
  },
  ...player,
});

/**
 * Takes the fields of a team event but returns the wider EventV2, so callers have to narrow the
 * result before they read teams, which is empty by default.
 */
export const anEvent = (event: Partial<TeamEvent> = {}): EventV2 => ({
  __typename: "TeamVersusEvent",
  id: "event-1",
  date: "2030-09-08T17:00:00Z",
  status: "SCHEDULED",
  competitionType: "VERSUS",
  playerStructure: "TEAM",
  league: "NFL",
  sport: "AMERICAN_FOOTBALL",
  name: null,
  icon: null,
  headerImage: null,
  dedicated: false,
  venueDetails: null,
  attributes: [],
  dataFeedSourceIds: [],
  teams: [],
  ...event,
});

/** A pick of an entry: More than 20. */
export const aListedPick = (pick: Partial<ListedPick> = {}): ListedPick => ({
  __typename: "PickOutput",
  eventId: "event-1",
  eventDate: "2024-09-05T23:20:00Z",
  eventStatus: "SCHEDULED",
  outcome: "MORE",
  result: null,
  voidType: null,
  league: "NBA",
  teamColor: null,
  secondaryTeamColor: null,
  projection: { __typename: "Projection", type: "REGULAR", value: 20, nonRegularValue: null, currentValue: null },
  player: {
    __typename: "Player",
    id: "player-7",
    firstName: "Marcus",
    lastName: "Bell",
    icon: photoAddress(7),
    jerseyNumber: null,
  },
  ...pick,
});
