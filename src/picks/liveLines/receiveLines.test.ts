import { holdAskedAt } from "../../foundation/graphql/askedAt";
import { queryClient } from "../../foundation/rest/queryClient";
import { authUserKeys } from "../../session/account/userKeys";
import type { EventV2, Projection } from "../events/events";
import { allPlayerPropsSelector, playerPropsSelector, usePlayerPropsStore } from "../lines/playerProps";
import type { PlayerMarket } from "../lines/writeLines";
import { useBetslipStore } from "../slip/pickSlipStore";
import type { BetSlipPick } from "../slip/picks";
import * as slip from "../slip/syncPicks";
import { receiveLines } from "./receiveLines";

const aLine = (value: number, line: Partial<Projection> = {}) =>
  ({
    key: "POINTS",
    name: "Points",
    type: "REGULAR",
    marketStatus: "OPENED",
    value,
    currentValue: null,
    allowedOptions: [{ outcome: "MORE" }],
    ...line,
  }) as Projection;
const special = { type: "SPECIAL", nonRegularValue: 9.5 } as const;

const read = (projections: Projection[], { asked = performance.now(), eventId = "today" } = {}) => {
  const events = [{ __typename: "IndividualVersusEvent", id: eventId, players: [{ id: "p", projections }] }];
  holdAskedAt({ events }, asked);
  receiveLines({ events: events as EventV2[] });
  return events as EventV2[];
};
const push = (...markets: Projection[]) =>
  receiveLines({ playerMarkets: [{ playerId: "p", markets }] as PlayerMarket[], eventIds: ["today"] });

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

test("the newest lines stand, whatever arrives last", () => {
  const before = performance.now() - 1;
  const first = read([aLine(20.5, { currentValue: 11 }), aLine(5.5, { key: "ASSISTS" })], { asked: before });
  push(aLine(24.5), aLine(24.5, special));
  expect(lines()).toEqual([
    [24.5, 11],
    [5.5, null],
    [24.5, null],
  ]);

  const held = allPlayerPropsSelector("p")(state());
  receiveLines({ events: first }); // out of the cache
  read([aLine(20.5), aLine(6.5, { key: "ASSISTS" })], { asked: before }); // a slow answer
  expect(lines()).toEqual([
    [24.5, 11],
    [6.5, null],
    [24.5, null],
  ]);
  expect(allPlayerPropsSelector("p")(state())[0]).toBe(held[0]);

  read([aLine(25.5)], { asked: performance.now() + 1 });
  expect(lines()).toEqual([[25.5, null]]);
  push(aLine(25.5, { marketStatus: "SUSPENDED" }));
  expect([playerPropsSelector("p")(state()), lines()]).toEqual([[], [[25.5, null]]]);
});

test("tomorrow's lines of a player are not today's", () => {
  read([aLine(30.5)], { eventId: "tomorrow" });
  push(aLine(20.5));
  expect(lines()).toEqual([[30.5, null]]);
  const own = { eventId: "today", projections: [aLine(19.5)] };
  expect(playerPropsSelector("p", own)(state())).toBe(playerPropsSelector("p", own)(state()));
  expect(playerPropsSelector("p", own)(state())[0].value).toBe(19.5);
});

const pickIn = (eventId: string) =>
  ({ eventId, player: { id: "p" }, projection: aLine(20.5), outcome: "MORE" }) as BetSlipPick;
const picked = () => useBetslipStore.getState().betslip.map(({ projection }) => projection.value);

test("the slip follows a moved line, or asks once for each of its moves", () => {
  useBetslipStore.getState().actions.replacePicks([pickIn("today"), pickIn("tomorrow")]);
  push(aLine(20.5, { marketStatus: "SUSPENDED" }));
  expect(syncPicks).not.toHaveBeenCalled();
  push(aLine(21.5));
  push(aLine(21.5, { currentValue: 3 }));
  expect(syncPicks).toHaveBeenCalledTimes(1);
  push(aLine(22.5));
  expect(syncPicks).toHaveBeenCalledTimes(2);
  expect(picked()).toEqual([20.5, 20.5]);

  queryClient.setQueryData(authUserKeys.settings(), { data: { accept_all_odds_changes: true } });
  push(aLine(23.5));
  expect([syncPicks.mock.calls.length, picked()]).toEqual([2, [23.5, 20.5]]);
  read([aLine(24.5)], { eventId: "tomorrow" });
  expect(picked()).toEqual([23.5, 24.5]);
});
