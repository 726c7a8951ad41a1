import { aProjection } from "../../../local-backend/world/picks/records.ts";
import type { Projection } from "../events/events";
import { getPickLabel } from "./pickLabels";

test.each<[line: Partial<Projection>, label: string]>([
  [{ type: "REGULAR" }, "More than 13.5 Points"],
  [{ type: "BOOSTED", nonRegularValue: 17.5 }, "More than 17.5 Points, boosted"],
  [{ type: "SUPER_BOOSTED", nonRegularValue: null }, "More than 13.5 Points, super boosted"],
  [{ type: "EDGE_1", nonRegularValue: 11.5 }, "More than 11.5 Points, mini edge"],
  [{ type: "SPECIAL", nonRegularValue: 10, nonRegularPercentage: -25 }, "More than 10 Points, 25% off"],
  [{ type: "SPECIAL", nonRegularValue: 18, nonRegularPercentage: 30 }, "More than 18 Points, 30% increase"],
])("the label of a line with %j is %j", (line, label) =>
  expect(getPickLabel("MORE", aProjection({ value: 13.5, ...line }))).toBe(label),
);
