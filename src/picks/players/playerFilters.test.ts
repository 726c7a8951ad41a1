import type { EventV2 } from "../events/events";
import { listProjections, usePlayerFiltersStore } from "./playerFilters";

const filters = () => usePlayerFiltersStore.getState();

test("a statistic is listed once, as it came last, in the league's order", () => {
  const players = [
    { projections: [{ key: "HITS", label: "Hits", order: 2 }] },
    {
      projections: [
        { key: "RUNS", label: "Runs", order: 1 },
        { key: "HITS", label: "Hit", order: 0 },
      ],
    },
    {},
  ];
  const events = [{ __typename: "IndividualVersusEvent", players }] as EventV2[];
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
