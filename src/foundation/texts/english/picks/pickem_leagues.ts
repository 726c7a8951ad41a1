export const pickem_leagues = {
  fantasy_scoring_system: "Fantasy Scoring System",
  fractional_points: "We use fractional points & negative points.",
  mlb_scoring_notes: {
    scoring_notes: "Scoring Notes",
    hit_statistics:
      "*Hitting statistics for Pitchers will not be counted, and Pitching statistics for Hitters will not be counted.",
  },
  scoring_not_available: "Scoring is not available at the moment.",
} as const;
