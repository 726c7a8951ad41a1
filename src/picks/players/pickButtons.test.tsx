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

const event = anEvent("IndividualVersusEvent", { id: "today" });
const player = aPlayer({ id: "p" });

const operations = {
  makeSelection: jest.fn(),
  removeSelection: jest.fn(),
  openPlayerPickModal: jest.fn(),
};
const showReplacePickModal = jest.spyOn(slipSheets, "showReplacePickModal");
const getCalledFunctions = () =>
  Object.entries({ ...operations, showReplacePickModal })
    .filter(([, mock]) => mock.mock.calls.length > 0)
    .map(([name]) => name);

beforeEach(() => {
  jest.clearAllMocks();
  useBetslipStore.getState().actions.clearBetslip();
  usePlayerPropsStore.setState({ playerMarkets: {}, eventMarkets: {}, eventIds: {} });
});

type Case = {
  title: string;
  press: "More" | "Less";
  /** The row's selected button. */
  outcome?: Outcome;
  /** The projection in the slip, as far as it differs from the row's. Without it, the slip is empty. */
  picked?: Partial<Projection> & { eventId?: string };
  calls: keyof typeof operations | "showReplacePickModal";
};

test.each<Case>([
  { title: "pressing More adds the pick", press: "More", calls: "makeSelection" },
  { title: "pressing More replaces Less", press: "More", outcome: "LESS", picked: {}, calls: "makeSelection" },
  {
    title: "pressing the selected button removes the pick",
    press: "More",
    outcome: "MORE",
    picked: {},
    calls: "removeSelection",
  },
  {
    title: "a changed value is replaced without confirmation",
    press: "Less",
    picked: { value: 19.5 },
    calls: "makeSelection",
  },
  {
    title: "another statistic needs confirmation",
    press: "More",
    picked: { name: "Assists" },
    calls: "showReplacePickModal",
  },
  {
    title: "another projection type needs confirmation",
    press: "More",
    picked: { type: "BOOSTED" },
    calls: "showReplacePickModal",
  },
  {
    title: "a pick in another game needs no confirmation",
    press: "More",
    picked: { name: "Assists", eventId: "tomorrow" },
    calls: "makeSelection",
  },
])("$title", async ({ press, picked, outcome, calls }) => {
  if (picked) {
    const { eventId = "today", ...projection } = picked;
    useBetslipStore.getState().actions.replacePicks([aPick(player.id, { ...projection, eventId })]);
  }
  await render(
    <PickButtonsWithFunctionality
      {...operations}
      player={player}
      event={event}
      outcome={outcome}
      selectedProjection={aProjection()}
    />,
  );
  await fireEvent.press(screen.getByRole("button", { name: `${press} than 20.5 Points, Jo Doe` }));
  expect(getCalledFunctions()).toEqual([calls]);
});

test("a press does nothing if the row shows another player when the finger lifts", async () => {
  const rowOf = (listed: typeof player) => (
    <PickButtonsWithFunctionality {...operations} player={listed} event={event} selectedProjection={aProjection()} />
  );
  const { rerender } = await render(rowOf(player));
  const getButton = () => screen.getByRole("button", { name: /^More/ });
  await fireEvent(getButton(), "pressIn");
  await rerender(rowOf(aPlayer({ id: "other", lastName: "Roe" })));
  await fireEvent.press(getButton());
  expect(getCalledFunctions()).toEqual([]);
});

test("the player's card gets the projections of the row's game that are open when the user presses", async () => {
  const open = aProjection({ value: 22.5 });
  const suspended = aProjection({ marketStatus: "SUSPENDED" });
  await render(<PickButtonsWithFunctionality {...operations} player={player} event={event} analyticsTag="here" />);
  const openCardWithStored = async (eventId: string) => {
    const update = { playerId: "p", eventId, projections: [open, suspended] };
    usePlayerPropsStore.getState().actions.updateProjections([update]);
    await fireEvent.press(screen.getByRole("button"));
    return operations.openPlayerPickModal.mock.lastCall?.[0].player.projections;
  };
  expect(await openCardWithStored("tomorrow")).toEqual(player.projections);
  expect(await openCardWithStored("today")).toEqual([open]);
});

const TILE_WIDTH = 200;

// The swap button shows the player's next projection with the same value.
test.each<{ allowed: Outcome[]; projectionCount: number; more: number; less: number; swapButton?: Outcome }>([
  { allowed: ["MORE", "LESS"], projectionCount: 2, more: 48, less: 48 },
  { allowed: ["MORE"], projectionCount: 1, more: 100, less: 0 },
  { allowed: ["MORE"], projectionCount: 2, more: 64, less: 32, swapButton: "LESS" },
  { allowed: ["LESS"], projectionCount: 1, more: 0, less: 100 },
  { allowed: ["LESS"], projectionCount: 2, more: 32, less: 64, swapButton: "MORE" },
  { allowed: [], projectionCount: 2, more: 0, less: 0 },
])(
  "a tile with $projectionCount projections of the same value that allows $allowed: More is $more% wide, Less $less%",
  ({ allowed, projectionCount, more, less, swapButton }) => {
    const allowedOutcomes = allowed.map((outcome) => anOption(outcome));
    expect(layOutTileButtons(allowedOutcomes, projectionCount, TILE_WIDTH)).toEqual({
      MORE: { width: expect.closeTo(more), isSwapButton: swapButton === "MORE" },
      LESS: { width: expect.closeTo(less), isSwapButton: swapButton === "LESS" },
    });
  },
);
