import { act, renderHook } from "@testing-library/react-native";
import { aProjection } from "../../../../local-backend/world/picks/records.ts";
import type { ProjectionType } from "../../../foundation/graphql/enumerations";
import type { Projection } from "../../events/events";
import { useShownProjection } from "./useShownProjection";

const pointsOf = (type: ProjectionType, nonRegularValue: number | null) =>
  aProjection({ key: "POINTS", type, value: 10.5, nonRegularValue });
const regular = pointsOf("REGULAR", null);
const boosted = pointsOf("BOOSTED", 11.5);
const edge = pointsOf("EDGE_1", 11.5);
const special = pointsOf("SPECIAL", 7.5);
const allProjections = [edge, boosted, regular, special, aProjection({ key: "ASSISTS" })];

/** Renders the hook for a tile that shows points, with these projections open. */
const renderTileHook = (openProjections: Projection[], section: ProjectionType = "REGULAR") =>
  renderHook(
    (playerProjections: Projection[]) =>
      useShownProjection({ playerProjections, allProjections, statistic: "POINTS", section }),
    { initialProps: openProjections },
  );

test("a tile steps through a statistic's values, and through the projections with the same value", async () => {
  const { result, rerender } = await renderTileHook([boosted, edge, regular]);
  const getShownType = () => result.current.projection?.type;
  expect(getShownType()).toBe("REGULAR");
  expect(result.current).toMatchObject({ hasPreviousProjection: false, hasNextProjection: true });
  await act(() => result.current.handleToggleProjection("next"));
  expect(getShownType()).toBe("BOOSTED");
  await act(() => result.current.swapProjection());
  expect(getShownType()).toBe("EDGE_1");

  await rerender([boosted, regular]);
  expect(getShownType()).toBe("BOOSTED");
  await rerender([regular]);
  expect(getShownType()).toBe("REGULAR");
  expect(result.current.hasNextProjection).toBe(false);
});

test.each<{ title: string; open: Projection[]; section: ProjectionType; shownType: ProjectionType }>([
  {
    title: "opens on its section's projection",
    open: [special, regular, boosted],
    section: "BOOSTED",
    shownType: "BOOSTED",
  },
  {
    title: "shows only special projections in their section",
    open: [regular, special],
    section: "SPECIAL",
    shownType: "SPECIAL",
  },
  {
    title: "shows a suspended projection if none is open",
    open: [],
    section: "SPECIAL",
    shownType: "SPECIAL",
  },
])("a tile $title", async ({ open, section, shownType }) => {
  const { result } = await renderTileHook(open, section);
  expect(result.current.projection?.type).toBe(shownType);
});
