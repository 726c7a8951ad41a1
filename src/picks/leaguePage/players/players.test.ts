import { anEvent, aPlayer, aProjection, aTeam } from "../../../../local-backend/world/picks/records.ts";
import type { Projection } from "../../events/events";
import { Filters, usePlayerFiltersStore } from "../../players/playerFilters";
import type { PlayerProjections } from "../../projections/playerProps";
import { createActivePlayersSelector, listByPosition, listByStatistic } from "./listedPlayers";
import { type ChosenFilter, listItems, playersUtils } from "./listItems";

const lineOf = (key: string, value = 10, type: Projection["type"] = "REGULAR") =>
  aProjection({ key, name: key, type, value });
const playerOf = (id: string, position: string, ...projections: Projection[]) =>
  aPlayer({ id, firstName: id, lastName: id, position, projections });
type AnyPlayer = ReturnType<typeof aPlayer>;
const gameOf = (id: string, date: string, away: AnyPlayer[], home: AnyPlayer[] = []) =>
  anEvent("TeamVersusEvent", { id, date, league: "MLB", teams: [away, home].map((players) => aTeam({ players })) });

const special = playerOf("special", "P", lineOf("HITS", 4, "SPECIAL"), lineOf("HITS", 5), lineOf("RUNS"));
const games = [
  gameOf("late", "2026-12-24", [playerOf("star", "C", lineOf("HITS", 9)), special]),
  gameOf("early", "2026-12-23", [playerOf("away", "P", lineOf("HITS", 3))], [playerOf("home", "C", lineOf("HITS", 3))]),
];

const layOut = (players: ReturnType<typeof listByStatistic>, chosen: ChosenFilter, columns?: number) =>
  listItems(playersUtils.groupPlayersByProjections(players, chosen), players, columns).map((item) => {
    if (item.kind === "title") return item.section.title;
    return (item.kind === "tiles" ? item.players : [item.player]).map(({ player, index }) => `${player.id}${index}`);
  });

test("players by statistic: the next games and best lines first, special ones in both sections", () => {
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

test("players by position: game by game, special ones only in their own section", () => {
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

test("a player leaves the tiles while suspended, and other updates keep the same list", () => {
  usePlayerFiltersStore.getState().actions.setPlayerProjectionFilter("HITS", "Hits");
  const players = listByStatistic(games, "HITS");
  const select = createActivePlayersSelector(players, "HITS");
  const lines = (marketStatus: "OPENED" | "SUSPENDED", value = 9): PlayerProjections => ({
    playerMarkets: { star: [{ ...lineOf("HITS", value), marketStatus }] },
    eventIds: { star: "late" },
  });
  expect(select(lines("OPENED"))).toBe(players);
  expect(select(lines("OPENED", 12))).toBe(players);
  expect(select(lines("SUSPENDED")).map(({ id }) => id)).toEqual(["away", "home", "special"]);
  expect(select(lines("OPENED"))).toEqual(players);
});
