import { clock } from "../core/clock.ts";
import { onReset } from "../core/onReset.ts";

export type Team = {
  id: string;
  name: string;
  alias: string;
  shortCode: string;
  primaryColor: string;
  secondaryColor: string;
};

/** The live part of a match, as the sportsbook and the realtime service send it. Always whole. */
export type MatchDetails = {
  id: string;
  status: "NOTSTARTED" | "LIVE" | "FINISHED";
  sequence_number: number;
  change_type: string;
  home_score: number;
  away_score: number;
  period_name: string;
  game_clock: { remaining_time_in_period: string; stopped: boolean };
  period_scores: { period_number: string; home_score: number; away_score: number; type: string }[];
  suppliers: { feed: string; external_id: string }[];
  sport_specific: Record<string, unknown>;
};

/** One game between two teams: the sportsbook and the fantasy service both speak of it, each in its own form. */
export type Match = {
  /** Its id in the sportsbook; the fantasy service names it as the feed id of source PAM. */
  id: string;
  fantasyId: string;
  sport: "American Football" | "Baseball" | "Basketball" | "Ice Hockey";
  league: { id: string; name: "NFL" | "MLB" | "NBA" | "NHL" };
  home: Team;
  away: Team;
  startsAt: number;
  details: MatchDetails;
};

const team = (id: string, name: string, alias: string, shortCode: string, colors: [string, string]): Team => ({
  id,
  name,
  alias,
  shortCode,
  primaryColor: colors[0],
  secondaryColor: colors[1],
});

const denver = team("1", "Denver Nuggets", "Nuggets", "DEN", ["#0E2240", "#FEC524"]);
const boston = team("2", "Boston Celtics", "Celtics", "BOS", ["#007A33", "#BA9653"]);
const hour = 3_600_000;

export const matches: Match[] = [];

const seed = (): Match[] => [
  {
    id: "1032404052700634001",
    fantasyId: "nba-1",
    sport: "Basketball",
    league: { id: "34230", name: "NBA" },
    home: boston,
    away: denver,
    startsAt: clock.now() - hour,
    details: {
      id: "1032404052700634001",
      status: "LIVE",
      sequence_number: 1,
      change_type: "ScoreboardUpdate",
      home_score: 21,
      away_score: 17,
      period_name: "FIRST_PERIOD",
      game_clock: { remaining_time_in_period: "754", stopped: false },
      period_scores: [{ period_number: "FIRST_PERIOD", home_score: 21, away_score: 17, type: "basketball" }],
      suppliers: [{ feed: "BETGENIUS", external_id: "12345" }],
      sport_specific: {},
    },
  },
];

onReset(() => {
  matches.splice(0, matches.length, ...seed());
});

const followers = new Set<(match: Match) => void>();

/** Calls back with each match whose details have changed. */
export const onMatchUpdate = (follower: (match: Match) => void) => {
  followers.add(follower);
};

export function updateMatch(match: Match, changes: Partial<MatchDetails>) {
  match.details = { ...match.details, ...changes, sequence_number: match.details.sequence_number + 1 };
  for (const follower of followers) follower(match);
}

clock.onBeat(() => {
  for (const match of matches)
    if (match.details.status === "LIVE") updateMatch(match, { home_score: match.details.home_score + 1 });
});
