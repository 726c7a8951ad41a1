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
  // A value of 0 counts as missing.
  ["has moved from 0", "valid", { value: 0 }, [{}]],
  ["is special, and only its regular value has moved", "valid", specialLine, [{ ...specialLine, value: 30.5 }]],
  ["is special and has moved", "value-changed", specialLine, [{ ...specialLine, nonRegularValue: 11.5 }]],
])("a line that %s has the status %s", (_, status, pickedLine, currentLines) =>
  expect(getProjectionUpdateStatusFromProjections(aPick("a", pickedLine), currentLines.map(aProjection)).status).toBe(
    status,
  ),
);

test("current events show which picks can no longer be played, and update the lines of the others", () => {
  const moved = aPick("a", { value: 20.5, eventId: "e1" });
  const suspended = aPick("a", { value: 20.5, eventId: "e2" });
  const withoutEvent = aPick("b", { value: 20.5, eventId: "e3" });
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

const readIds = (picks: { player: { id: string } }[]) => picks.map(({ player }) => player.id).join("");
/** Converts "be" to the ids of two players, "b" and "e". */
const toCombos = (...pairs: string[]) => pairs.map((pair) => [...pair]);

test("players of edge combos come first, and one in several combos stands beside the partner of the last", () => {
  const slip = [..."abcde"].map((id) => aPick(id));
  expect(readIds(sortBetslipItemsByEdgeCombos(slip, toCombos("eb", "ae")))).toBe("baecd");
});

test("an entry's picks are sorted by team, and combos of both teams come last", () => {
  const pickOf = (id: string, teamId: string) => ({ player: { id }, teamId });
  const entry = [pickOf("a", "1"), pickOf("x", "2"), pickOf("b", "1"), pickOf("y", "2"), pickOf("c", "1")];
  expect(readIds(sortEntryPicksByTeamAndEdgeCombos(entry, toCombos("cb", "ya")))).toBe("cbxya");
});

test("an accepted edge combo counts in either order", () =>
  expect(getFirstNotAcceptedEdgeCombo(toCombos("ba", "bc"), toCombos("ab"))).toEqual(["b", "c"]));
