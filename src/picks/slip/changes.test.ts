import { aProjection } from "../../../local-backend/world/picks/records.ts";
import type { Projection } from "../events/events";
import {
  getFirstNotAcceptedEdgeCombo,
  sortBetslipItemsByEdgeCombos,
  sortEntryPicksByTeamAndEdgeCombos,
} from "./edgeCombos";
import { anEventOf, aPick } from "./fixtures";
import { getInvalidPicks, getProjectionUpdateStatusFromProjections, getUpdatedPicks } from "./projectionChanges";

const specialLine = { type: "SPECIAL", nonRegularValue: 10.5 } as const;

test.each<[what: string, status: string, pickedLine: Partial<Projection>, currentLines: Partial<Projection>[]]>([
  ["is gone", "removed", {}, [{ name: "Rebounds" }]],
  ["is suspended, whatever else has changed", "suspended", {}, [{ marketStatus: "SUSPENDED", value: 22.5 }]],
  ["is of another type now", "type-changed", {}, [specialLine]],
  ["is offered in two types", "valid", {}, [specialLine, {}]],
  ["has lost the picked side", "outcome-removed", {}, [{ allowedOptions: [] }]],
  ["has moved", "value-changed", {}, [{ value: 21.5 }]],
  ["has moved from 0", "valid", { value: 0 }, [{}]],
  ["is special, and only its regular value has moved", "valid", specialLine, [{ ...specialLine, value: 30.5 }]],
  ["is special and has moved", "value-changed", specialLine, [{ ...specialLine, nonRegularValue: 11.5 }]],
])("a line that %s has the status %s", (_, status, pickedLine, currentLines) =>
  expect(getProjectionUpdateStatusFromProjections(aPick("a", pickedLine), currentLines.map(aProjection)).status).toBe(
    status,
  ),
);

test("fresh events show which picks are lost, and update the lines of the others", () => {
  const [moved, suspended, withoutEvent] = [aPick("a"), aPick("a", {}, "e2"), aPick("b", {}, "e3")];
  const betSlipPicks = [moved, suspended, withoutEvent];
  const events = [
    anEventOf("e2", "a", [aProjection({ marketStatus: "SUSPENDED" })]),
    anEventOf("e1", "a", [aProjection({ value: 22.5 })]),
  ];
  const changes = getInvalidPicks(betSlipPicks, events);
  expect(changes.invalidPicksByEvent).toMatchObject([{ event: { id: "e2" }, invalidPicks: [{ pick: suspended }] }]);
  expect(changes.picksWithMissingEvents).toMatchObject([{ pick: withoutEvent }]);

  const changedPicks = changes.picksWithChangedProjections;
  const updated = getUpdatedPicks({ betSlipPicks, changedPicks });
  expect(updated.map(({ projection }) => projection.value)).toEqual([22.5, 20.5, 20.5]);
  expect(moved.projection.value).toBe(20.5);
});

test("players of an edge combo are sorted side by side", () => {
  const idsOf = (picks: { player: { id: string } }[]) => picks.map(({ player }) => player.id).join("");
  const slip = [..."abcde"].map((id) => aPick(id));
  expect(
    idsOf(
      sortBetslipItemsByEdgeCombos(slip, [
        ["e", "b"],
        ["a", "e"],
      ]),
    ),
  ).toBe("baecd");

  const entry = ["a1", "x2", "b1", "y2", "c1"].map(([id, teamId]) => ({ player: { id }, teamId }));
  expect(
    idsOf(
      sortEntryPicksByTeamAndEdgeCombos(entry, [
        ["c", "b"],
        ["y", "a"],
      ]),
    ),
  ).toBe("cbxya");
});

test("an accepted edge combo counts in either order", () =>
  expect(
    getFirstNotAcceptedEdgeCombo(
      [
        ["b", "a"],
        ["b", "c"],
      ],
      [["a", "b"]],
    ),
  ).toEqual(["b", "c"]));
