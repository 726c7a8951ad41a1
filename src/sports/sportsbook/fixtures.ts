import type { SbkEvent, SbkTeam } from "./events";

export const aTeam = (id: string, name: string): SbkTeam => ({
  id,
  name,
  alias: name,
  short_code: name.slice(0, 3).toUpperCase(),
  logo_url: "",
  primary_color: "",
  secondary_color: "",
});

/** Bulls at Kings, but for what a test wants otherwise. */
export const anEvent = (changes: Partial<SbkEvent> = {}): SbkEvent => ({
  id: "100",
  status: "NOTSTARTED",
  start_time: 0,
  sport: { id: "235", name: "Basketball" },
  league: { id: "34230", name: "NBA" },
  home_team: aTeam("1", "Kings"),
  away_team: aTeam("2", "Bulls"),
  is_sgp_enabled: true,
  market_categories: [],
  ...changes,
});
