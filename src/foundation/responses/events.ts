import {
  flag,
  listOfValid,
  mapOf,
  numeric,
  partialRecord,
  record,
  text,
  transform,
  undefinedIfInvalid,
  withDefault,
} from "../rest/schema";

/** `team_a` is the home team. */
const teamScores = partialRecord({ team_a: numeric, team_b: numeric });

/** An event's current state. */
export const EventDetailsSchema = partialRecord({
  /** The sportsbook's id of the event. */
  id: text,
  status: text,
  /** The record with the higher number is newer. */
  sequence_number: numeric,
  change_type: text,
  home_score: numeric,
  away_score: numeric,
  period_name: text,
  game_clock: partialRecord({
    /** In whole seconds, as a string. */
    remaining_time_in_period: text,
    stopped: flag,
  }),
  period_scores: listOfValid(
    record({
      period_number: text,
      home_score: undefinedIfInvalid(numeric),
      away_score: undefinedIfInvalid(numeric),
      type: undefinedIfInvalid(text),
    }),
  ),
  suppliers: listOfValid(record({ feed: text, external_id: text })),
  /** Fields of single sports. */
  sport_specific: partialRecord({
    current_inning: numeric,
    /** The keys are the innings' numbers. */
    inning_details: mapOf(partialRecord({ runs: teamScores, outs: numeric, status: text })),
    pitch_count: partialRecord({ balls: numeric, strikes: numeric }),
    match_hits: teamScores,

    /** "HOME" or "AWAY". */
    ball_possession: text,
    down: numeric,
    yards_remaining_for_drive: numeric,
    yardline: numeric,
  }),
});

const IdAndNameSchema = record({ id: text, name: text });
const emptyIfInvalid = withDefault(text, "");

/** Some records lack one of the team's names, so another one replaces it. */
export const TeamSchema = transform(
  record({
    id: text,
    name: emptyIfInvalid,
    /** The name without the city: "Kings". */
    alias: emptyIfInvalid,
    short_code: emptyIfInvalid,
    logo_url: emptyIfInvalid,
    /** Like "#5A2B81". */
    primary_color: emptyIfInvalid,
    secondary_color: emptyIfInvalid,
  }),
  (team) => ({
    ...team,
    name: team.name || team.alias || team.short_code,
    short_code: team.short_code || team.alias || team.name,
  }),
);

/** The fields of an event without its markets, as in a placed bet. */
export const eventFields = {
  id: text,
  /** "NOTSTARTED", "LIVE" or "FINISHED" at the time of the request. */
  status: text,
  /** In epoch milliseconds. */
  start_time: numeric,
  sport: IdAndNameSchema,
  league: undefinedIfInvalid(IdAndNameSchema),
  home_team: TeamSchema,
  away_team: TeamSchema,
  /** Decimal odds for a win of the team. */
  home_team_winner_odds: undefinedIfInvalid(numeric),
  away_team_winner_odds: undefinedIfInvalid(numeric),
  event_details: undefinedIfInvalid(EventDetailsSchema),
};

/** In display order. Missing in some lists of events. */
const market_categories = withDefault(
  listOfValid(record({ id: text, type: text, market_count: undefinedIfInvalid(numeric) })),
  [],
);

const EventSchema = record({ ...eventFields, is_sgp_enabled: withDefault(flag, false), market_categories });

/** GET /events/:id */
export const OneEventSchema = record({ data: EventSchema });

/** GET /events and GET /events/featured */
export const EventsSchema = record({ data: listOfValid(EventSchema) });

const LeagueSchema = record({
  id: text,
  name: text,
  sport: record({ name: text }),
  event_count: withDefault(numeric, 0),
  live_event_count: withDefault(numeric, 0),
  market_categories,
});

/** GET /leagues/:id */
export const OneLeagueSchema = record({ data: LeagueSchema });

/** GET /leagues */
export const LeaguesSchema = record({ data: listOfValid(LeagueSchema) });
