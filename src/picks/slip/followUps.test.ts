import { anError, aValidation } from "../../../local-backend/world/picks/records.ts";
import { aPick } from "./fixtures";
import { findFollowUp } from "./followUps";
import type { EntryValidationResult } from "./picks";

const betslip = ["a", "b", "c"].map((player) => aPick(player));
const [a, b, c] = betslip;

const refused = (error: Parameters<typeof anError>[0]): Partial<EntryValidationResult> => ({
  status: "ERROR",
  errors: [anError(error)],
});
const restriction = (...restrictedPlayerIdPairs: string[][]) =>
  refused({ type: "RESTRICTION", code: 250, message: "No", restrictedPlayerIdPairs });
const tooMany = refused({ key: "MAX_EDGE_COMBOS_NUMBER_SURPASSED", message: "One is enough" });
const outdated = refused({ code: 402 });
const combos = { edgeCombos: [["a", "b"]] };

type Slip = Partial<Parameters<typeof findFollowUp>[1]>;

test.each<[string, Partial<EntryValidationResult>, Slip, object | undefined]>([
  ["a valid lineup", { status: "SUCCESS" }, {}, undefined],
  ["a new edge combo", { status: "SUCCESS", ...combos }, {}, { type: "ask about edge combo", picks: [a, b] }],
  ["an accepted edge combo", { status: "SUCCESS", ...combos }, { acceptedEdgeCombos: [["b", "a"]] }, undefined],
  ["an edge combo, for a user who accepts all", combos, { acceptsEdgeCombos: true }, { type: "accept edge combo" }],
  ["a restricted pair", restriction(["c", "a"]), { newPick: c }, { type: "ask about restricted pair", picks: [a, c] }],
  ["a restricted pair that isn't in the slip", restriction(["x", "y"]), {}, undefined],
  [
    "two restricted pairs",
    restriction(["c", "a"], ["c", "b"]),
    { newPick: c },
    { type: "refuse restricted picks", newPick: c },
  ],
  ["too many edge combos", { ...tooMany, ...combos }, { newPick: c }, { type: "refuse edge combo", newPick: c }],
  [
    "too many edge combos after the new pick was removed",
    { ...tooMany, ...combos },
    { newPick: aPick("x") },
    undefined,
  ],
  ["outdated picks", { ...outdated, ...combos }, {}, undefined],
])("the follow-up to %s", (_, result, slip, followUp) => {
  const found = findFollowUp(aValidation(result), {
    betslip,
    acceptedEdgeCombos: [],
    acceptsEdgeCombos: false,
    ...slip,
  });
  if (followUp) expect(found).toMatchObject(followUp);
  else expect(found).toBeUndefined();
});
