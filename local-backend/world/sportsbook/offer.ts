import type { Tally } from "../sports/games/tally.ts";
import type { Team } from "../sports/teams.ts";

/** In the order in which the sportsbook shows them. */
export const marketCategories = {
  game_lines: { id: "7", type: "game_lines" },
  pitch_by_pitch: { id: "14", type: "pitch_by_pitch" },
  plate_appearance: { id: "15", type: "plate_appearance" },
  play_by_play: { id: "16", type: "play_by_play" },
  drive: { id: "17", type: "drive" },
  player_props: { id: "9", type: "player_props" },
  game_props: { id: "8", type: "game_props" },
  half_props: { id: "10", type: "half_props" },
  periods: { id: "11", type: "periods" },
  race_to: { id: "12", type: "race_to" },
  specials: { id: "13", type: "specials" },
} as const;

type MarketCategory = keyof typeof marketCategories;

export type Player = { id: string; first_name: string; last_name: string; position: string; team: Team };

export type Outcome = { code: string; params?: Record<string, number> };

/** A market as the odds makers offer it on a match. */
export type Offer = {
  category: MarketCategory;
  code: string;
  layout: string;
  /** What it is about besides: a period, a team. */
  params?: Record<string, unknown>;
  line?: number;
  player?: Player;
  outcomes: Outcome[];
  /**
   * Which outcome a game has led to, by its place. Nothing is a push: stakes are given back. A place that no outcome has
   * means that all have lost.
   */
  winner: (game: Tally) => number | undefined;
  /** How likely each outcome is, where that doesn't follow from how games end. */
  chances?: number[];
};
