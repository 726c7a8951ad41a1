import { NavigationContext } from "@react-navigation/native";
import { act, fireEvent, render, renderHook, screen } from "@testing-library/react-native";
import { aMarket, anEvent, anOption } from "../../../local-backend/world/sportsbook/records.ts";
import { useIgnorePressesAfterChangeOf } from "../../design/primitives/presses";
import { inApp } from "../../frame/renderInApp";
import { useSbkBetSlipStore } from "../betslip/betSlipStore";
import { type SbkOddsUpdate, useMarketCacheStore } from "../markets/marketCache";
import type { SbkMarket } from "../markets/records";
import { OptionGridLayout } from "./OptionGridLayout";

const { clear, handleOddsUpdate } = useMarketCacheStore.getState().actions;

const createMarket = (optionCodes: string[], code = "RESULT") =>
  aMarket({
    market_type: { code, params: { line: 1.5 } },
    options: optionCodes.map((id) => anOption({ id, odds: 1.91, option_type: { code: id } })),
  });

const wrapper = inApp();
const gridOf = (market: SbkMarket, showAdditionalOptions = false) => (
  <OptionGridLayout event={anEvent()} market={market} columns={2} showAdditionalOptions={showAdditionalOptions} />
);

const wait = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
const push = async (odds: number, changes: Partial<SbkOddsUpdate> = {}) => {
  const update = { id: "HOME", odds, status: "OPENED", marketId: "10", isMainLine: true, published: true } as const;
  await act(() => handleOddsUpdate([{ ...update, ...changes }]));
  await wait(500);
};
const getSlipOptions = () => useSbkBetSlipStore.getState().options;

beforeEach(() => {
  jest.useFakeTimers();
  clear();
  useSbkBetSlipStore.getState().actions.clearBetSlip();
});
afterEach(async () => {
  await act(() => jest.runAllTimersAsync());
  jest.useRealTimers();
});

test("an option is added at the price that was shown when the finger touched the button", async () => {
  await render(gridOf(createMarket(["HOME"])), { wrapper });
  await push(2.05);
  const button = screen.getByRole("button");
  await fireEvent(button, "pressIn");
  await push(1.5);
  await fireEvent.press(button);
  expect(getSlipOptions()).toMatchObject({ HOME: { odds: 2.05, marketId: "10" } });
  await fireEvent.press(button);
  expect(getSlipOptions()).toEqual({});
});

test("a press only counts if the button has shown the same option before and during it", async () => {
  const { rerender } = await render(gridOf(createMarket(["HOME"])), { wrapper });
  await wait(1000);
  await fireEvent(screen.getByRole("button"), "pressIn");
  await rerender(gridOf(createMarket(["AWAY"])));
  await fireEvent.press(screen.getByRole("button"));
  await fireEvent.press(screen.getByRole("button"));
  expect(getSlipOptions()).toEqual({});
  await wait(300);
  await fireEvent.press(screen.getByRole("button"));
  expect(Object.keys(getSlipOptions())).toEqual(["AWAY"]);

  // After the phone has set its clock back, presses still count: this one removes the option.
  jest.setSystemTime(Date.now() - 3_600_000);
  await fireEvent.press(screen.getByRole("button"));
  expect(getSlipOptions()).toEqual({});
});

test("a press only counts if the rows haven't moved", async () => {
  // The button needn't be in the list: after a move, presses are ignored in the whole app.
  type List = { rows: string; filter: string };
  const list = await renderHook(({ rows, filter }: List) => useIgnorePressesAfterChangeOf(rows, filter), {
    initialProps: { rows: "a row", filter: "all" },
  });
  const coveredScreen = { isFocused: () => false } as never;
  const coveredList = await renderHook(useIgnorePressesAfterChangeOf, {
    initialProps: "a row",
    wrapper: ({ children }) => <NavigationContext value={coveredScreen}>{children}</NavigationContext>,
  });
  await render(gridOf(createMarket(["HOME"])), { wrapper });
  await coveredList.rerender("a new row, a row");
  await fireEvent.press(screen.getByRole("button"));
  expect(Object.keys(getSlipOptions())).toEqual(["HOME"]);
  await fireEvent.press(screen.getByRole("button"));
  await list.rerender({ rows: "a guard", filter: "guards" }); // the user has chosen another filter
  await fireEvent.press(screen.getByRole("button"));
  expect(Object.keys(getSlipOptions())).toEqual(["HOME"]);
  await fireEvent.press(screen.getByRole("button"));
  await list.rerender({ rows: "a new guard, a guard", filter: "guards" });
  await fireEvent.press(screen.getByRole("button"));
  expect(getSlipOptions()).toEqual({});
  await wait(300);
  await fireEvent.press(screen.getByRole("button"));
  expect(Object.keys(getSlipOptions())).toEqual(["HOME"]);
});

test("a price change is marked for two seconds, only on its own option", async () => {
  const { rerender } = await render(gridOf(createMarket(["HOME"])), { wrapper });
  await push(1.91);
  await push(2.05);
  expect(screen.getByTestId("price-up")).toBeOnTheScreen();
  await push(2);
  expect(screen.getByTestId("price-down")).toBeOnTheScreen();
  await rerender(gridOf(createMarket(["AWAY"])));
  expect(screen.queryByTestId("price-down")).toBeNull();
  await rerender(gridOf(createMarket(["HOME"])));
  jest.setSystemTime(Date.now() - 3_600_000); // the phone corrects its clock
  await wait(2000);
  expect(screen.queryByTestId("price-down")).toBeNull();
});

test("a suspended option is disabled, and stays selected", async () => {
  await render(gridOf(createMarket(["HOME"])), { wrapper });
  await wait(1000);
  await fireEvent.press(screen.getByRole("button"));
  const { updateProducerStatus } = useSbkBetSlipStore.getState().actions;
  const causes = [
    { suspend: () => push(2, { status: "SUSPENDED" }), reopen: () => push(2) },
    { suspend: () => push(2, { published: false }), reopen: () => push(2) },
    { suspend: () => act(() => updateProducerStatus("DOWN")), reopen: () => act(() => updateProducerStatus("UP")) },
  ];
  for (const { suspend, reopen } of causes) {
    await suspend();
    expect(screen.getByText("Suspended")).toBeOnTheScreen();
    await fireEvent.press(screen.getByRole("button"));
    await reopen();
    expect(screen.getByRole("button", { selected: true })).toBeOnTheScreen();
  }
});

test("shows ten options at first, and the away team's handicap before the home team's", async () => {
  const twelve = createMarket(Array.from({ length: 12 }, (_, index) => `${index}`));
  const { rerender } = await render(gridOf(twelve), { wrapper });
  expect(screen.getAllByRole("button")).toHaveLength(10);
  await rerender(gridOf(twelve, /* showAdditionalOptions */ true));
  expect(screen.getAllByRole("button")).toHaveLength(12);
  await rerender(gridOf(createMarket(["HOME", "AWAY"], "POINT_HANDICAP")));
  // The grid's own test id, which is empty here, follows the dash.
  expect(screen.getAllByRole("button").map(({ props }) => props.testID)).toEqual(["AWAY-", "HOME-"]);
});
