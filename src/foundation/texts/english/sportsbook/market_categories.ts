export const market_categories = {
  "1st_5_innings": "Inning-by-inning",
  american_football: {
    periods: "Quarter props",
  },
  baseball: {
    periods: "Inning props",
  },
  basketball: {
    periods: "Quarter props",
  },
  drive: "Drive",
  featured: "Featured",
  game_lines: "Game lines",
  game_props: "Game props",
  half_props: "Half props",
  ice_hockey: {
    periods: "Period props",
    play_by_play: "Next goal",
  },
  inning_props: "Inning props",
  market_options: "Market Options",
  periods: "Period props",
  pitch_by_pitch: "Pitch-by-pitch",
  plate_appearance: "Plate appearance",
  play_by_play: "Play by play",
  player_props: "Player props",
  quarter: "Quarter props",
  race_to: "Race to",
  specials: "Specials",
} as const;
