import { aSlip } from "./fixtures";
import { getSubmittedNotAddedSelections } from "./submitted";

test("what was placed and is no longer on the slip is found, in its order", () => {
  const placed = { ...aSlip([{ id: "30" }, { id: "4" }, { id: "5" }]), singlesBets: [], submittedBets: {} };
  const missing = getSubmittedNotAddedSelections(aSlip([{ id: "4" }]).selections, placed);
  expect(missing.map(({ option, market }) => [option.id, market.id])).toEqual([
    ["30", "300"],
    ["5", "50"],
  ]);
});
