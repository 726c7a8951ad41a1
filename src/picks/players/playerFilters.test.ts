import { anEvent, aPlayer, aProjection } from "../../../local-backend/world/picks/records.ts";
import { listProjections, usePlayerFiltersStore } from "./playerFilters";

test("statistics are listed in the league's order, and repeated ones only once, as they were sent last", () => {
  const hits = aProjection({ key: "HITS", label: "Hits", order: 2 });
  const runs = aProjection({ key: "RUNS", label: "Runs", order: 1 });
  const laterHits = { ...hits, label: "Hit", order: 0 };
  const players = [[hits], [runs, laterHits], []].map((projections) => aPlayer({ projections }));
  const events = [anEvent("IndividualVersusEvent", { players })];
  expect(listProjections(events).map(({ label }) => label)).toEqual(["Hit", "Runs"]);
  expect(listProjections(undefined)).toEqual([]);
});

test.each([
  { filter: undefined, shownPositions: ["C", "RP", "SP", "P"] },
  { filter: "P", shownPositions: ["RP", "SP", "P"] },
  { filter: "RP", shownPositions: ["RP"] },
])("the position filter $filter shows players with $shownPositions", ({ filter, shownPositions }) => {
  const { resetAllFilters, setPlayerPositionFilter, filterPositionFunction } = usePlayerFiltersStore.getState().actions;
  resetAllFilters();
  if (filter) setPlayerPositionFilter(filter, "");
  const positions = ["C", "RP", "SP", "P"];
  expect(positions.filter((position) => filterPositionFunction({ position }))).toEqual(shownPositions);
});
