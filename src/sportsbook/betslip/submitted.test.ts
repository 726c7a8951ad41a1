import { aSlip } from "./fixtures";
import { getSubmittedNotAddedSelections } from "./submitted";

test("finds the selections that have left the slip since the placement, in their order", () => {
  // As keys of an object, these ids would come in the order 4, 5, 30.
  const placed = { ...aSlip([{ id: "30" }, { id: "4" }, { id: "5" }]), singlesBets: [], submittedBets: {} };
  const missing = getSubmittedNotAddedSelections(aSlip([{ id: "4" }]).selections, placed);
  expect(missing.map(({ option, market }) => [option.id, market.id])).toEqual([
    ["30", "300"],
    ["5", "50"],
  ]);
});
