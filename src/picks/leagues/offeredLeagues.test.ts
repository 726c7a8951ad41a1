import type { LeagueConfig } from "./leagueConfigs";
import { getActiveLeaguesForJurisdiction, orderLeagues, sortLeaguesByEvents } from "./offeredLeagues";

const leagueOf = (league: string, order: number, symbols: string[], enabled = true) =>
  ({ league, order, enabled, jurisdictions: symbols.map((symbol) => ({ symbol })) }) as LeagueConfig;

const nba = leagueOf("NBA", 3, ["OH", "PA"]);
const nflFullSeason = leagueOf("NFL_FULL_SEASON", 2, ["OH"]);
const mlb = leagueOf("MLB", 1, ["OH", "UNKNOWN"]);
const disabledNhl = leagueOf("NHL", 0, ["OH", "UNKNOWN"], /* enabled */ false);
const leagueConfigs = [nba, nflFullSeason, mlb, disabledNhl];

test.each<{ jurisdiction: string | undefined; offered: LeagueConfig[] }>([
  { jurisdiction: "OH", offered: [mlb, nflFullSeason, nba] },
  { jurisdiction: "PA", offered: [nba] },
  { jurisdiction: "NJ", offered: [] },
  { jurisdiction: "ON", offered: [mlb] }, // not a US state, so it counts as "UNKNOWN"
  { jurisdiction: undefined, offered: [] },
])("the leagues offered in $jurisdiction, in order", ({ jurisdiction, offered }) =>
  expect(orderLeagues(getActiveLeaguesForJurisdiction(leagueConfigs, jurisdiction))).toEqual(offered),
);

test("leagues without games are last, except full seasons", () => {
  const ordered = [mlb, nflFullSeason, nba];
  expect(sortLeaguesByEvents(ordered, [{ league: "NBA" }, { league: "NBA" }])).toEqual([
    { league: nflFullSeason, eventsCount: 0 },
    { league: nba, eventsCount: 2 },
    { league: mlb, eventsCount: 0 },
  ]);
  const eventsNotLoaded = undefined;
  expect(sortLeaguesByEvents(ordered, eventsNotLoaded).map(({ league }) => league)).toEqual(ordered);
});
