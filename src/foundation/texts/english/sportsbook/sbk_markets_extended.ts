/** Longer forms of names in `sbk_markets`. */
export const sbk_markets_extended = {
  american_football: {
    PLAYER_NEXT_TOUCHDOWN_SCORER: "Next TD Scorer - {{score_index_ordinal}} TD",
    PLAYER_PASSING_YARDS_MILESTONE: "Passing yards alt. - {{milestone_yards}} yards",
  },
  baseball: {
    NEXT_RUN: "Next Run - {{score_index_ordinal}} Run",
  },
} as const;
