import { aProjection } from "../../../local-backend/world/picks/records.ts";
import { rememberRequestTime } from "../../foundation/graphql/responseInfo";
import { queryClient } from "../../foundation/rest/queryClient";
import { authUserKeys } from "../../session/account/userKeys";
import type { Projection } from "../events/events";
import { allPlayerPropsSelector, playerPropsSelector, usePlayerPropsStore } from "../lines/playerProps";
import { anEventOf, aPick } from "../slip/fixtures";
import { useBetslipStore } from "../slip/pickSlipStore";
import * as slip from "../slip/syncPicks";
import { receiveLines } from "./receiveLines";

const lineAt = (value: number, line: Partial<Projection> = {}) => aProjection({ value, ...line });
const special = { type: "SPECIAL", nonRegularValue: 9.5 } as const;

const read = (projections: Projection[], { requestTime = performance.now(), eventId = "today" } = {}) => {
  const events = [anEventOf(eventId, "p", projections)];
  rememberRequestTime({ events }, requestTime);
  receiveLines({ events });
  return events;
};
const push = (...markets: Projection[]) =>
  receiveLines({ playerMarkets: [{ playerId: "p", markets }], eventIds: ["today"] });

const state = usePlayerPropsStore.getState;
const lines = () => allPlayerPropsSelector("p")(state()).map(({ value, currentValue }) => [value, currentValue]);

// The cache's timers would keep the process alive for minutes.
afterAll(() => queryClient.clear());

const syncPicks = jest.spyOn(slip, "syncPicks").mockImplementation(async () => {});
beforeEach(() => {
  syncPicks.mockClear();
  usePlayerPropsStore.setState({ playerMarkets: {}, eventIds: {} });
  queryClient.clear();
});

test("the newest lines win, in whatever order they arrive", () => {
  const before = performance.now() - 1;
  const first = read([lineAt(20.5, { currentValue: 11 }), lineAt(5.5, { key: "ASSISTS" })], { requestTime: before });
  push(lineAt(24.5), lineAt(24.5, special));
  expect(lines()).toEqual([
    [24.5, 11],
    [5.5, null],
    [24.5, null],
  ]);

  const stored = allPlayerPropsSelector("p")(state());
  receiveLines({ events: first }); // out of the cache
  read([lineAt(20.5), lineAt(6.5, { key: "ASSISTS" })], { requestTime: before }); // a slow response
  expect(lines()).toEqual([
    [24.5, 11],
    [6.5, null],
    [24.5, null],
  ]);
  expect(allPlayerPropsSelector("p")(state())[0]).toBe(stored[0]);

  read([lineAt(25.5)], { requestTime: performance.now() + 1 });
  expect(lines()).toEqual([[25.5, null]]);
  push(lineAt(25.5, { marketStatus: "SUSPENDED" }));
  expect([playerPropsSelector("p")(state()), lines()]).toEqual([[], [[25.5, null]]]);
});

test("a player's lines for tomorrow don't replace today's", () => {
  read([lineAt(30.5)], { eventId: "tomorrow" });
  push(lineAt(20.5));
  expect(lines()).toEqual([[30.5, null]]);
  const linesOfEvent = { eventId: "today", projections: [lineAt(19.5)] };
  expect(playerPropsSelector("p", linesOfEvent)(state())).toBe(playerPropsSelector("p", linesOfEvent)(state()));
  expect(playerPropsSelector("p", linesOfEvent)(state())[0].value).toBe(19.5);
});

const picked = () => useBetslipStore.getState().betslip.map(({ projection }) => projection.value);

test("the slip accepts a moved line, or asks the user once for each move", () => {
  useBetslipStore.getState().actions.replacePicks(["today", "tomorrow"].map((eventId) => aPick("p", {}, eventId)));
  push(lineAt(20.5, { marketStatus: "SUSPENDED" }));
  expect(syncPicks).not.toHaveBeenCalled();
  push(lineAt(21.5));
  push(lineAt(21.5, { currentValue: 3 }));
  expect(syncPicks).toHaveBeenCalledTimes(1);
  push(lineAt(22.5));
  expect(syncPicks).toHaveBeenCalledTimes(2);
  expect(picked()).toEqual([20.5, 20.5]);

  queryClient.setQueryData(authUserKeys.settings(), { data: { accept_all_odds_changes: true } });
  push(lineAt(23.5));
  expect([syncPicks.mock.calls.length, picked()]).toEqual([2, [23.5, 20.5]]);
  read([lineAt(24.5)], { eventId: "tomorrow" });
  expect(picked()).toEqual([23.5, 24.5]);
});
