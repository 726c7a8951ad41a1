import { fireEvent, render, screen } from "@testing-library/react-native";
import { anEvent, anOption, aPlayer, aProjection } from "../../../local-backend/world/picks/records.ts";
import type { Outcome } from "../../foundation/graphql/enumerations";
import type { Projection } from "../events/events";
import { usePlayerPropsStore } from "../projections/playerProps";
import { aPick } from "../slip/fixtures";
import { useBetslipStore } from "../slip/pickSlipStore";
import { slipSheets } from "../slip/slipPorts";
import { PickButtonsWithFunctionality } from "./PickButtonsWithFunctionality";
import { layOutTileButtons } from "./tile/tileButtonLayout";

const event = anEvent("IndividualVersusEvent");
const player = aPlayer({ id: "p" });

const calls = {
  makeSelection: jest.fn(),
  removeSelection: jest.fn(),
  openPlayerPickModal: jest.fn(),
};
const replace = jest.spyOn(slipSheets, "showReplacePickModal");
const called = () =>
  Object.entries({ ...calls, replace }).flatMap(([name, call]) => (call.mock.calls.length ? name : []));

beforeEach(() => {
  jest.clearAllMocks();
  useBetslipStore.getState().actions.clearBetslip();
  usePlayerPropsStore.setState({ playerMarkets: {}, eventIds: {} });
});

type Case = { press: "More" | "Less"; outcome?: Outcome; picked?: Partial<Projection> & { eventId?: string } };

test.each<[string, Case, string[]]>([
  ["pressing a side adds the pick", { press: "More" }, ["makeSelection"]],
  ["the other side replaces it", { outcome: "LESS", press: "More", picked: {} }, ["makeSelection"]],
  ["the selected side removes it", { outcome: "MORE", press: "More", picked: {} }, ["removeSelection"]],
  ["a moved line is replaced without confirmation", { press: "Less", picked: { value: 19.5 } }, ["makeSelection"]],
  ["another statistic needs confirmation", { press: "More", picked: { name: "Assists" } }, ["replace"]],
  ["another projection type needs confirmation", { press: "More", picked: { type: "BOOSTED" } }, ["replace"]],
  [
    "a pick in another game needs none",
    { press: "More", picked: { name: "Assists", eventId: "tomorrow" } },
    ["makeSelection"],
  ],
])("%s", async (_, { press, picked, outcome }, expected) => {
  if (picked) {
    const { eventId = "today", ...line } = picked;
    useBetslipStore.getState().actions.replacePicks([aPick(player.id, line, eventId)]);
  }
  await render(
    <PickButtonsWithFunctionality {...calls} {...{ player, event, outcome }} selectedProjection={aProjection()} />,
  );
  await fireEvent.press(screen.getByRole("button", { name: `${press} than 20.5 Points, J. Doe` }));
  expect(called()).toEqual(expected);
});

test("the slip gets the open lines of the row's game at the time of the press", async () => {
  const [open, suspended] = [aProjection({ value: 22.5 }), aProjection({ marketStatus: "SUSPENDED" })];
  await render(<PickButtonsWithFunctionality {...calls} player={player} event={event} analyticsTag="here" />);
  const givenLines = async (eventId: string) => {
    usePlayerPropsStore.getState().actions.updateStorePlayersProjections({ p: [open, suspended] }, { p: eventId });
    await fireEvent.press(screen.getByRole("button"));
    return calls.openPlayerPickModal.mock.lastCall?.[0].player.projections;
  };
  expect(await givenLines("today")).toEqual([open]);
  expect(await givenLines("tomorrow")).toEqual(player.projections);
});

test.each<[Outcome[], number, [number, number]]>([
  [["MORE", "LESS"], 2, [48, 48]],
  [["MORE"], 1, [100, 0]],
  [["MORE"], 2, [64, 32]],
  [["LESS"], 1, [0, 100]],
  [["LESS"], 2, [32, 64]],
  [[], 2, [0, 0]],
])("the button widths of a tile that allows %p, with %d lines at its value", (outcomes, count, widths) => {
  const { MORE, LESS } = layOutTileButtons(
    outcomes.map((outcome) => anOption(outcome)),
    count,
    200,
  );
  expect([MORE.width, LESS.width]).toEqual(widths.map((width) => expect.closeTo(width)));
  expect([MORE.isSwapButton, LESS.isSwapButton]).toEqual(widths.map((width) => width === 32));
});
