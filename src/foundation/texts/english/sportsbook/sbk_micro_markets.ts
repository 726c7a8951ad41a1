/** Descriptions that follow the names of short-lived markets, such as those on the next drive. */
export const sbk_micro_markets = {
  american_football: {
    CURRENT_DRIVE_OUTCOME: "{{drive_index_ordinal}} drive of the game",
    CURRENT_DRIVE_OUTCOME_GROUPED: "{{drive_index_ordinal}} drive",
    CURRENT_DRIVE_TEAM_TO_GO_THREE_AND_OUT: "{{drive_index_ordinal}} drive",
    DRIVE_CROSSES_YARD_LINE: "{{drive_index_ordinal}} drive of the game",
    NEXT_DRIVE_OUTCOME: "{{drive_index_ordinal}} drive of the game",
    NEXT_DRIVE_OUTCOME_GROUPED: "{{drive_index_ordinal}} drive of the game",
    NEXT_DRIVE_TEAM_TO_GO_THREE_AND_OUT: "{{drive_index_ordinal}} drive",
    NEXT_FIELD_GOAL_ATTEMPT_SUCCESSFUL: "{{score_index_ordinal}} FG attempt",
    NEXT_PLAY_IS_FIRST_DOWN: "{{drive_index_ordinal}} drive - {{play_ordinal}} play",
    NEXT_PLAY_OFFENSIVE_TOUCHDOWN: "{{drive_index_ordinal}} drive - {{play_ordinal}} play",
    TEAM_FIRST_SCORING_PLAY_TYPE: "",
    TEAM_NEXT_DRIVE_OUTCOME: "{{drive_index_ordinal}} drive",
    TEAM_TO_SCORE_IN_OWN_DRIVE: "{{drive_index_ordinal}} drive",
  },
  baseball: {
    NEXT_RUN: "{{score_index_ordinal}} Run",
    PITCH_RESULT:
      "P: {{pitcher_player_name}} vs B: {{batter_player_name}} - {{plate_appearance_ordinal}} PA, {{pitch_index_ordinal}} Pitch",
    PLATE_APPEARANCE_PITCHES_OVER_UNDER: "{{batter_player_name}} - {{plate_appearance_ordinal}} PA",
    PLATE_APPEARANCE_RESULT_EXACT: "{{batter_player_name}} - {{plate_appearance_ordinal}} PA",
    PLATE_APPEARANCE_RESULT_GROUPED: "{{batter_player_name}} - {{plate_appearance_ordinal}} PA",
    PLATE_APPEARANCE_RESULT_ON_BASE: "{{batter_player_name}} - {{plate_appearance_ordinal}} PA",
  },
  basketball: {
    NEXT_FIELD_GOAL_EXACT: "After score: {{away_score_at_creation}} - {{home_score_at_creation}}",
    NEXT_FIELD_GOAL_TYPE: "After score: {{away_score_at_creation}} - {{home_score_at_creation}}",
    TEAM_NEXT_FIELD_GOAL_TYPE: "After score: {{team_score_at_creation}}",
    TEAM_NEXT_POSSESSION_OUTCOME: "After score: {{away_score_at_creation}} - {{home_score_at_creation}}",
    TEAM_NEXT_POSSESSION_OUTCOME_EXACT: "After score: {{away_score_at_creation}} - {{home_score_at_creation}}",
    TEAM_TO_SCORE_NEXT_FIELD_GOAL: "After score: {{away_score_at_creation}} - {{home_score_at_creation}}",
  },
  ice_hockey: {
    TEAM_NEXT_TO_SCORE: "{{score_index_ordinal}} goal",
  },
} as const;
