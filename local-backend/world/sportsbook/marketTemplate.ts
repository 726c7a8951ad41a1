import type { GameTotals } from "../sports/games/gameTotals.ts";
import type { Team } from "../sports/teams.ts";

/** The categories of markets, in display order. */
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

/** Describes a market on a match, before it is opened and priced. */
export type MarketTemplate = {
  category: MarketCategory;
  code: string;
  layout: string;
  line?: number;
  /** The parameters besides the line: a period, a team. */
  params?: Record<string, unknown>;
  player?: Player;
  outcomes: Outcome[];
  /**
   * Returns the index of the winning outcome. Undefined means that there is no result yet, or a push, so stakes are
   * refunded. An index without an outcome, like -1, means that all have lost.
   */
  getWinningIndex: (totals: GameTotals) => number | undefined;
  /** The probability of each outcome, if it can't be computed from how games end. */
  probabilities?: number[];
};
