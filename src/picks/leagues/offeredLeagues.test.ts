import type { LeagueConfig } from "./leagueConfigs";
import { getActiveLeaguesForJurisdiction, orderLeagues, sortLeaguesByEvents } from "./offeredLeagues";

const leagueOf = (league: string, order: number, symbols: string[], enabled = true) =>
  ({ league, order, enabled, jurisdictions: symbols.map((symbol) => ({ symbol })) }) as LeagueConfig;

const leagues = [
  leagueOf("NBA", 3, ["OH", "PA"]),
  leagueOf("NFL_FULL_SEASON", 2, ["OH"]),
  leagueOf("MLB", 1, ["OH", "UNKNOWN"]),
  leagueOf("NHL", 0, ["OH", "UNKNOWN"], false),
];
const namesOf = (configs: LeagueConfig[]) => configs.map(({ league }) => league).join(" ");

test.each([
  ["OH", "MLB NFL_FULL_SEASON NBA"],
  ["PA", "NBA"],
  ["NJ", ""],
  ["ON", "MLB"],
  [undefined, ""],
])("leagues offered in %s: %j", (jurisdiction, names) =>
  expect(namesOf(orderLeagues(getActiveLeaguesForJurisdiction(leagues, jurisdiction)))).toBe(names),
);

test("leagues without games are last, except full seasons", () => {
  const count = (events?: { league: string }[]) =>
    sortLeaguesByEvents(orderLeagues(leagues.slice(0, 3)), events).map((sorted) => [
      sorted.league.league,
      sorted.eventsCount,
    ]);
  expect(count([{ league: "NBA" }, { league: "NBA" }])).toEqual([
    ["NFL_FULL_SEASON", 0],
    ["NBA", 2],
    ["MLB", 0],
  ]);
  expect(count()[0]).toEqual(["MLB", 0]);
});
