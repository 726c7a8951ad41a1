import type { EventV2, Projection } from "../../events/events";
import type { PlayerLines } from "../../lines/playerProps";
import { Filters, usePlayerFiltersStore } from "../../players/playerFilters";
import { createActivePlayersSelector, listByPosition, listByStatistic } from "./chosenPlayers";
import { listItems } from "./listItems";
import { type ChosenFilter, playersUtils } from "./playersUtils";

const aLine = (key: string, value = 10, type = "REGULAR") =>
  ({ key, name: key, type, value, marketStatus: "OPENED" }) as Projection;
const aPlayer = (id: string, position: string, ...projections: Projection[]) => ({
  id,
  firstName: id,
  lastName: id,
  position,
  projections,
});
const aGame = (id: string, date: string, away: object[], home: object[] = []) =>
  ({
    __typename: "TeamVersusEvent",
    id,
    date,
    league: "MLB",
    teams: [{ players: away }, { players: home }],
  }) as EventV2;

const special = aPlayer("special", "P", aLine("HITS", 4, "SPECIAL"), aLine("HITS", 5), aLine("RUNS"));
const games = [
  aGame("late", "2026-12-24", [aPlayer("star", "C", aLine("HITS", 9)), special]),
  aGame("early", "2026-12-23", [aPlayer("away", "P", aLine("HITS", 3))], [aPlayer("home", "C", aLine("HITS", 3))]),
];

const layOut = (players: ReturnType<typeof listByStatistic>, chosen: ChosenFilter, columns?: number) =>
  listItems(playersUtils.groupPlayersByProjections(players, chosen), players, columns).map((item) => {
    if (item.kind === "title") return item.section.title;
    return (item.kind === "tiles" ? item.placed : [item.placed]).map(({ player, place }) => `${player.id}${place}`);
  });

test("players by statistic: the next games and best lines first, and specials also among all", () => {
  const { setPlayerProjectionFilter } = usePlayerFiltersStore.getState().actions;
  setPlayerProjectionFilter("HITS", "Hits");
  const byHits = { filterType: Filters.Projection, projection: "HITS", projectionLabel: "Hits" };
  const players = listByStatistic(games, "HITS");
  expect(layOut(players, byHits, 3)).toEqual([
    "Specials",
    ["special3"],
    "All Hits",
    ["away0", "home1", "star2"],
    ["special3"],
  ]);
  setPlayerProjectionFilter("RUNS", "Runs");
  expect(layOut(listByStatistic(games, "RUNS"), { ...byHits, projection: "RUNS" }, 3)).toEqual([["special0"]]);
  expect(listByStatistic(games, undefined)).toEqual([]);
});

test("players by position: game by game, and specials only apart", () => {
  const byPosition = { filterType: Filters.Position, positionDescription: "All" };
  const { setPlayerPositionFilter } = usePlayerFiltersStore.getState().actions;
  setPlayerPositionFilter("P", "Pitchers");
  const pitchers = listByPosition(games, "P", []);
  expect(layOut(pitchers, { ...byPosition, positionDescription: "Pitchers" })).toEqual([
    "Specials",
    ["special0"],
    "All Pitchers",
    ["away1"],
  ]);
  expect(layOut(listByPosition(games, "All", []), byPosition)).toHaveLength(6);
  expect(listByPosition(games, undefined, [])).toEqual([]);
});

test("a suspended player leaves the tiles and comes back, and other moves change nothing", () => {
  usePlayerFiltersStore.getState().actions.setPlayerProjectionFilter("HITS", "Hits");
  const players = listByStatistic(games, "HITS");
  const select = createActivePlayersSelector(players, "HITS");
  const lines = (marketStatus: string, value = 9): PlayerLines => ({
    playerMarkets: { star: [{ ...aLine("HITS", value), marketStatus } as Projection] },
    eventIds: { star: "late" },
  });
  expect(select(lines("OPENED"))).toBe(players);
  expect(select(lines("OPENED", 12))).toBe(players);
  expect(select(lines("SUSPENDED")).map(({ id }) => id)).toEqual(["away", "home", "special"]);
  expect(select(lines("OPENED"))).toEqual(players);
});
