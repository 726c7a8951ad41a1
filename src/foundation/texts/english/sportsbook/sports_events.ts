export const sports_events = {
  event: "{{count}} Event",
  event_other: "{{count}} Events",
  fight: "{{count}} Fight",
  fight_other: "{{count}} Fights",
  game: "{{count}} Game",
  game_other: "{{count}} Games",
  no_games: "There are no games right now",
  round: "Round",
} as const;
