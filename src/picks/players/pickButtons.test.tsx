import { fireEvent, render, screen } from "@testing-library/react-native";
import { KivoThemeProvider } from "../../design/tokens/KivoThemeProvider";
import type { EventV2, Projection } from "../events/events";
import { usePlayerPropsStore } from "../lines/playerProps";
import { useBetslipStore } from "../slip/betslipStore";
import type { BetSlipPick } from "../slip/picks";
import { slipSheets } from "../slip/slipNeighbours";
import { layOutTileButtons } from "./buttons/tileButtonWidths";
import { type PickButtonsProps, PickButtonsWithFunctionality } from "./PickButtonsWithFunctionality";

const options = (...outcomes: string[]) =>
  outcomes.map((outcome) => ({ marketOptionId: outcome, outcome })) as Projection["allowedOptions"];
const aLine = (line: Partial<Projection> = {}) =>
  ({
    name: "Points",
    type: "REGULAR",
    value: 20.5,
    marketStatus: "OPENED",
    allowedOptions: options("MORE", "LESS"),
    ...line,
  }) as Projection;

const event = { __typename: "IndividualVersusEvent", id: "today", league: "NBA", sport: "BASKETBALL" } as EventV2;
const player = { id: "p", firstName: "Jo", lastName: "Doe", projections: [aLine()] } as PickButtonsProps["player"];

const calls = {
  makeSelection: jest.fn(),
  removeSelection: jest.fn(),
  openPlayerPickModal: jest.fn(),
  onOutcomeChange: jest.fn(),
  onRemoveFromLineup: jest.fn(),
};
const replace = jest.spyOn(slipSheets, "showReplacePickModal");
const called = () =>
  Object.entries({ ...calls, replace }).flatMap(([name, call]) => (call.mock.calls.length ? name : []));

beforeEach(() => {
  jest.clearAllMocks();
  useBetslipStore.getState().actions.clearBetslip();
  usePlayerPropsStore.setState({ playerMarkets: {}, eventIds: {} });
});

type Case = Partial<PickButtonsProps> & { press: "More" | "Less"; picked?: Partial<Projection> & { eventId?: string } };

test.each<[string, Case, string[]]>([
  ["a side goes into the slip", { mode: "highlight", press: "More" }, ["makeSelection"]],
  [
    "the other side takes its place",
    { mode: "selection", outcome: "LESS", press: "More", picked: {} },
    ["makeSelection"],
  ],
  ["the chosen side goes out", { mode: "selection", outcome: "MORE", press: "More", picked: {} }, ["removeSelection"]],
  ["a moved line needs no question", { mode: "highlight", press: "Less", picked: { value: 19.5 } }, ["makeSelection"]],
  ["another statistic does", { mode: "highlight", press: "More", picked: { name: "Assists" } }, ["replace"]],
  ["so does another type", { mode: "highlight", press: "More", picked: { type: "BOOSTED" } }, ["replace"]],
  [
    "not a pick in another game",
    { mode: "highlight", press: "More", picked: { name: "Assists", eventId: "tomorrow" } },
    ["makeSelection"],
  ],
  [
    "a lineup that is being edited keeps clear of the slip",
    {
      mode: "change",
      outcome: "LESS",
      press: "More",
      picked: { type: "BOOSTED" },
      onOutcomeChange: calls.onOutcomeChange,
    },
    ["onOutcomeChange"],
  ],
  ["a changed line can't be taken out by its side", { mode: "change", outcome: "MORE", press: "More" }, []],
  [
    "nor one with a button for that",
    {
      mode: "selection",
      outcome: "MORE",
      press: "More",
      showTrash: true,
      onRemoveFromLineup: calls.onRemoveFromLineup,
    },
    ["onRemoveFromLineup"],
  ],
])("%s", async (_, { press, picked, ...props }, expected) => {
  if (picked) {
    const { eventId = "today", ...line } = picked;
    const pick = { eventId, player, projection: aLine(line), outcome: "MORE" } as BetSlipPick;
    useBetslipStore.getState().actions.replacePicks([pick]);
  }
  const { makeSelection, removeSelection } = calls;
  const buttons = { player, event, mode: "highlight", makeSelection, removeSelection, ...props } as const;
  await render(
    <KivoThemeProvider>
      <PickButtonsWithFunctionality {...buttons} selectedProjection={aLine()} />
    </KivoThemeProvider>,
  );
  await fireEvent.press(screen.getByRole("button", { name: press }));
  expect(called()).toEqual(expected);
});

test("the slip gets the lines that are open at the press, of the row's own game", async () => {
  const [open, suspended] = [aLine({ value: 22.5 }), aLine({ marketStatus: "SUSPENDED" })];
  await render(
    <KivoThemeProvider>
      <PickButtonsWithFunctionality {...calls} player={player} event={event} mode="all" analyticsTag="here" />
    </KivoThemeProvider>,
  );
  const givenLines = async (eventId: string) => {
    usePlayerPropsStore.getState().actions.updateStorePlayersProjections({ p: [open, suspended] }, { p: eventId });
    await fireEvent.press(screen.getByRole("button"));
    return calls.openPlayerPickModal.mock.lastCall?.[0].player.projections;
  };
  expect(await givenLines("today")).toEqual([open]);
  expect(await givenLines("tomorrow")).toEqual(player.projections);
});

test.each<[string[], number, [number, number]]>([
  [["MORE", "LESS"], 2, [48, 48]],
  [["MORE"], 1, [100, 0]],
  [["MORE"], 2, [64, 32]],
  [["LESS"], 1, [0, 100]],
  [["LESS"], 2, [32, 64]],
  [[], 2, [0, 0]],
])("a tile that allows %p, one of %d at its value, divides its foot", (outcomes, count, widths) => {
  const { MORE, LESS } = layOutTileButtons(options(...outcomes), count, 200);
  expect([MORE.width, LESS.width]).toEqual(widths.map((width) => expect.closeTo(width)));
  expect([MORE.isSwapButton, LESS.isSwapButton]).toEqual(widths.map((width) => width === 32));
});
