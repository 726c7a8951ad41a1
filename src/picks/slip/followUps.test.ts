import { anError, aValidation } from "../../../local-backend/world/picks/records.ts";
import { aPick } from "./fixtures";
import { findFollowUp } from "./followUps";
import type { EntryValidationResult } from "./picks";

const betslip = ["a", "b", "c"].map((player) => aPick(player));
const [a, b, c] = betslip;

const rejected = (error: Parameters<typeof anError>[0]): Partial<EntryValidationResult> => ({
  status: "ERROR",
  errors: [anError(error)],
});
const restriction = (...restrictedPlayerIdPairs: string[][]) =>
  rejected({ type: "RESTRICTION", code: 250, message: "No", restrictedPlayerIdPairs });
const tooManyCombos = rejected({ key: "MAX_EDGE_COMBOS_NUMBER_SURPASSED", message: "One is enough" });
const outdated = rejected({ code: 402 });
const withCombo = { edgeCombos: [["a", "b"]] };

const removedPick = aPick("x");

type Slip = Partial<Parameters<typeof findFollowUp>[1]>;

test.each<[validated: string, result: Partial<EntryValidationResult>, slip: Slip, followUp: object | undefined]>([
  ["a valid lineup", { status: "SUCCESS" }, {}, undefined],
  ["a new edge combo", withCombo, {}, { type: "ask about edge combo", picks: [a, b] }],
  ["an accepted edge combo", withCombo, { acceptedEdgeCombos: [["b", "a"]] }, undefined],
  ["an edge combo, for a user who accepts all", withCombo, { acceptsEdgeCombos: true }, { type: "accept edge combo" }],
  ["a restricted pair", restriction(["c", "a"]), { newPick: c }, { type: "ask about restricted pair", picks: [a, c] }],
  [
    "a restricted pair without the new pick",
    restriction(["a", "b"]),
    { newPick: c },
    { type: "ask about restricted pair", picks: [a, b] },
  ],
  ["a restricted pair that isn't in the slip", restriction(["x", "y"]), {}, undefined],
  [
    "two restricted pairs",
    restriction(["c", "a"], ["c", "b"]),
    { newPick: c },
    { type: "reject restricted picks", newPick: c },
  ],
  [
    "too many edge combos",
    { ...tooManyCombos, ...withCombo },
    { newPick: c },
    { type: "reject edge combo", newPick: c },
  ],
  [
    "too many edge combos after the new pick was removed",
    { ...tooManyCombos, ...withCombo },
    { newPick: removedPick },
    undefined,
  ],
  ["outdated picks", { ...outdated, ...withCombo }, {}, undefined],
])("what follows the validation of %s", (_, result, slip, followUp) => {
  const found = findFollowUp(aValidation(result), {
    betslip,
    acceptedEdgeCombos: [],
    acceptsEdgeCombos: false,
    ...slip,
  });
  if (followUp) expect(found).toMatchObject(followUp);
  else expect(found).toBeUndefined();
});
