import { act, render, screen, userEvent } from "@testing-library/react-native";
import { aMarket, aMarketGroup, anEvent } from "../../../local-backend/world/sportsbook/records.ts";
import { RememberedRow, type RowMemory } from "../../design/disclosure/rowMemory";
import { inApp } from "../../frame/renderInApp";
import { useMarketCacheStore } from "../markets/marketCache";
import * as marketNames from "../markets/names";
import { MarketAccordion } from "./MarketAccordion";

beforeEach(() => {
  jest.useFakeTimers();
  memory = new Map();
});
afterEach(() => jest.useRealTimers());

const twelveOptionIds = Array.from({ length: 12 }, (_, index) => `${index}`);
const createGroup = (code: string) => aMarketGroup(aMarket({ id: code, market_type: { code } }, twelveOptionIds));

const event = anEvent();
const groups = { RESULT: createGroup("RESULT"), POINT_HANDICAP: createGroup("POINT_HANDICAP") };
let memory: RowMemory;

/** A list with a single row, which is recycled for several markets. */
const Row = ({ code, isExpanded = false }: { code: keyof typeof groups; isExpanded?: boolean }) => (
  <RememberedRow row={code} memory={memory}>
    <MarketAccordion marketCategory={groups[code]} event={event} isExpanded={isExpanded} />
  </RememberedRow>
);

const press = (name: string) =>
  userEvent.setup({ advanceTimers: jest.advanceTimersByTime }).press(screen.getByRole("button", { name }));
const countButtons = () => screen.queryAllByTestId(/^odds-/).length;
const push = (marketId: string, { odds, published }: { odds: number; published: boolean }) =>
  act(async () => {
    const { handleOddsUpdate } = useMarketCacheStore.getState().actions;
    handleOddsUpdate([{ id: `${marketId}-0`, odds, status: "OPENED", marketId, isMainLine: true, published }]);
    jest.advanceTimersByTime(500);
  });

test("a recycled row remembers per market whether it was open and showed all options", async () => {
  const row = await render(<Row code="RESULT" />, { wrapper: inApp() });
  expect(countButtons()).toBe(0);
  await press("Winner");
  await press("View more");
  expect(countButtons()).toBe(12);

  await row.rerender(<Row code="POINT_HANDICAP" isExpanded />);
  expect(countButtons()).toBe(10);
  await press("Spread");
  expect([countButtons(), screen.queryByRole("button", { name: "More info: Spread" })]).toEqual([0, null]);

  await row.rerender(<Row code="RESULT" />);
  expect(countButtons()).toBe(12);
  await row.rerender(<Row code="POINT_HANDICAP" isExpanded />);
  expect(countButtons()).toBe(0);
});

test("a market is hidden while it isn't offered, and a price change doesn't rerender its name", async () => {
  await render(<Row code="RESULT" isExpanded />, { wrapper: inApp() });
  await push("RESULT", { odds: 3, published: false });
  expect(screen.queryByText("Winner")).toBeNull();
  await push("RESULT", { odds: 3, published: true });
  expect(countButtons()).toBe(10);
  const nameHook = jest.spyOn(marketNames, "useMarketName");
  await push("RESULT", { odds: 4, published: true });
  expect(screen.getByTestId("odds-RESULT-0")).toHaveTextContent("4.00x");
  expect(nameHook).not.toHaveBeenCalled();
});
