import { anEvent, aPlayer, aProjection } from "../../../local-backend/world/picks/records.ts";
import { listProjections, usePlayerFiltersStore } from "./playerFilters";

const filters = () => usePlayerFiltersStore.getState();

test("statistics are listed without duplicates, in the league's order", () => {
  const hits = { key: "HITS", label: "Hits", order: 2 };
  const linesOfPlayers = [
    [hits],
    [
      { key: "RUNS", label: "Runs", order: 1 },
      { ...hits, label: "Hit", order: 0 },
    ],
    [],
  ];
  const players = linesOfPlayers.map((lines) => aPlayer({ projections: lines.map(aProjection) }));
  const events = [anEvent("IndividualVersusEvent", { players })];
  expect(listProjections(events).map(({ label }) => label)).toEqual(["Hit", "Runs"]);
  expect(listProjections(undefined)).toEqual([]);
});

test.each([
  [undefined, "C RP SP P"],
  ["P", "RP SP P"],
  ["RP", "RP"],
])("position %s shows %s", (position, shown) => {
  filters().actions.resetAllFilters();
  if (position) filters().actions.setPlayerPositionFilter(position, "");
  const positions = ["C", "RP", "SP", "P"];
  const isShown = (position: string) => filters().actions.filterPositionFunction({ position });
  expect(positions.filter(isShown).join(" ")).toBe(shown);
});
