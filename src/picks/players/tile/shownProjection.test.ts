import { act, renderHook } from "@testing-library/react-native";
import { aProjection } from "../../../../local-backend/world/picks/records.ts";
import type { ProjectionType } from "../../../foundation/graphql/enumerations";
import type { Projection } from "../../events/events";
import { useShownProjection } from "./useShownProjection";

const lineOf = (type: ProjectionType, line: number, key = "POINTS") =>
  aProjection({ key, type, value: 10.5, nonRegularValue: type === "REGULAR" ? null : line });
const [regular, boosted, edge, special] = [
  lineOf("REGULAR", 10.5),
  lineOf("BOOSTED", 11.5),
  lineOf("EDGE_1", 11.5),
  lineOf("SPECIAL", 7.5),
];
const all = [edge, boosted, regular, special, lineOf("REGULAR", 3.5, "ASSISTS")];

const show = (open: Projection[], section: ProjectionType = "REGULAR") =>
  renderHook(
    (playerProjections: Projection[]) =>
      useShownProjection({ playerProjections, allProjections: all, statistic: "POINTS", section }),
    { initialProps: open },
  );

test("a tile steps through a statistic's values, and through the lines with the same value", async () => {
  const { result, rerender } = await show([boosted, edge, regular]);
  const shown = () => result.current.projection?.type;
  const [first, canStep] = [shown(), [result.current.hasPreviousProjection, result.current.hasNextProjection]];
  await act(() => result.current.handleToggleProjection("next"));
  const second = shown();
  await act(() => result.current.swapProjection());
  expect([first, canStep, second, shown()]).toEqual(["REGULAR", [false, true], "BOOSTED", "EDGE_1"]);

  await rerender([boosted, regular]);
  expect(shown()).toBe("BOOSTED");
  await rerender([regular]);
  expect(shown()).toBe("REGULAR");
  expect(result.current.hasNextProjection).toBe(false);
});

test.each<[string, Projection[], ProjectionType, string | undefined]>([
  ["opens on its section's line", [special, regular, boosted], "BOOSTED", "BOOSTED"],
  ["shows discounted lines alone in their section", [regular, special], "SPECIAL", "SPECIAL"],
  ["stays in the grid while the statistic is suspended", [], "SPECIAL", "SPECIAL"],
])("a tile %s", async (_, open, section, type) => {
  const { result } = await show(open, section);
  expect(result.current.projection?.type).toBe(type);
});
