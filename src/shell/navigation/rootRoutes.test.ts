import { PlannedScreen } from "../../frame/navigation/PlannedScreen";
import { plannedScreens } from "../../frame/navigation/plannedScreens";
import { rootRoutes } from "./rootRoutes";

test("every route of the root stack stands, and what is still to be built is named", () => {
  expect(rootRoutes).toHaveLength(97);
  const unnamed = rootRoutes.filter(([name, { screen }]) => screen === PlannedScreen && !plannedScreens[name]);
  expect(unnamed).toEqual([]);
});
