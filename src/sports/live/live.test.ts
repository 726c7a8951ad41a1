import { act, renderHook } from "@testing-library/react-native";
import { matchUpdates } from "../../foundation/realtime/matchUpdates";
import { registerSports } from "../register";
import type { EventDetails } from "./eventDetails";
import {
  useBaseballPitchCount,
  useBulkEventStatus,
  useEventHasScoreboard,
  useEventStatus,
  useEventWinningSide,
  useIsAllEventsFinished,
  useIsAnyEventLive,
  useTeamScore,
} from "./selectors";
import { useEventDetailsCache } from "./useEventDetailsCache";

const { populate } = useEventDetailsCache.getState().actions;
const heldOf = (id: string) => useEventDetailsCache.getState().eventDetails[id];
const pass = (milliseconds: number) => act(async () => jest.advanceTimersByTime(milliseconds));

/** Adds records to the store, without waiting for the next batch. */
async function hold(...records: EventDetails[]) {
  await pass(500);
  await act(async () => populate(records));
}

beforeAll(() => {
  jest.useFakeTimers();
  registerSports();
});

test.each([
  [5, 5, "held"],
  [5, 6, "incoming"],
  [3, undefined, "held"],
  [undefined, undefined, "incoming"],
  [undefined, 0, "held"],
])("after the records %s and %s, the %s one is kept", async (held, incoming, standing) => {
  const id = `${held} ${incoming}`;
  await hold({ id, sequence_number: held, period_name: "held" });
  await hold({ id, sequence_number: incoming, period_name: "incoming" });
  expect(heldOf(id)?.period_name).toBe(standing);
});

test("a burst of messages, out of order and duplicated, with a late response in between, updates the store twice", async () => {
  await pass(500);
  const changed = jest.fn();
  const stop = useEventDetailsCache.subscribe(changed);
  for (const number of [1, 4, 3, 3, 9, 9, 7, 2]) {
    matchUpdates.handle({ id: "burst", change_type: "ScoreboardUpdate", sequence_number: number, home_score: number });
    await pass(10);
  }
  populate([
    { id: "burst", sequence_number: 5, home_score: 5 },
    { id: "read", home_score: 1 },
  ]);
  await pass(420);
  expect(changed).toHaveBeenCalledTimes(2);
  expect(heldOf("burst")?.home_score).toBe(9);
  expect(heldOf("read")?.home_score).toBe(1);

  populate([]);
  await hold({ id: "burst", sequence_number: 9, home_score: 0 });
  expect(changed).toHaveBeenCalledTimes(2);
  stop();
});

test("a message without scores keeps them, and so does a response that contains it", async () => {
  const score = { id: "priced", sequence_number: 1, home_score: 7, change_type: "ScoreboardUpdate" };
  await hold(score);
  const news = { id: "priced", sequence_number: 2, status: "LIVE", change_type: "SgpUpdate" };
  matchUpdates.handle(news);
  await pass(500);
  expect(heldOf("priced")).toEqual(score);
  await hold(news);
  expect(heldOf("priced")).toEqual({ ...score, ...news });
});

const inning = { current_inning: 7, inning_details: { 7: { outs: 2 } }, pitch_count: { balls: 1, strikes: 1 } };

test("the event's details replace values that the live feed lacks", async () => {
  const event = { id: "own", status: "LIVE", event_details: { home_score: 3, sport_specific: inning } };
  await hold({ id: "own", status: "live", away_score: 4 });
  const { result } = await renderHook(() => [
    useTeamScore(event, "home"),
    useTeamScore(event, "away"),
    useBaseballPitchCount(event),
    useEventStatus("own"),
    useBulkEventStatus(["own", "unknown"]),
  ]);
  expect(result.current).toEqual([3, 4, { balls: 1, strikes: 1, outs: 2 }, "LIVE", ["LIVE", undefined]]);
});

test.each<[EventDetails, string | undefined]>([
  [{ status: "finished", home_score: 14, away_score: 14 }, "draw"],
  [{ status: "FINISHED", home_score: 0, away_score: 2 }, "away"],
  [{ status: "FINISHED", home_score: 2 }, undefined],
  [{ status: "LIVE", home_score: 2, away_score: 0 }, undefined],
])("%j is won by %s", async (details, side) => {
  const id = JSON.stringify(details);
  await hold({ ...details, id });
  expect((await renderHook(() => useEventWinningSide({ id }))).result.current).toBe(side);
});

test.each<[EventDetails | undefined, boolean]>([
  [undefined, false],
  [{ period_scores: [{ period_number: "PERIOD_1" }], period_name: "PRE_GAME" }, false],
  [{ period_scores: [{ period_number: "PERIOD_1" }], period_name: "PERIOD_1" }, true],
  [{ sport_specific: inning, period_name: "PRE_GAME" }, true],
])("%j has a scoreboard: %s", async (event_details, has) => {
  const { result } = await renderHook(() => useEventHasScoreboard({ id: "none", event_details }));
  expect(result.current).toBe(has);
});

test("one update reaches all cards that it changes", async () => {
  const events = Array.from({ length: 50 }, (_, index) => ({ id: `card ${index}` }));
  const score = (points: number) => events.map(({ id }) => ({ id, sequence_number: points, home_score: points }));
  await hold(...score(1));
  const { result } = await renderHook(() => events.map((event) => useTeamScore(event, "home")));
  await hold(...score(2));
  await pass(100);
  expect(new Set(result.current)).toEqual(new Set([2]));
});

test("several events together", async () => {
  await hold({ id: "on", status: "live" }, { id: "over", status: "FINISHED" });
  const { result } = await renderHook(() => [
    useIsAllEventsFinished([]),
    useIsAllEventsFinished(["over", "on"]),
    useIsAnyEventLive([]),
    useIsAnyEventLive(["over", "on"]),
  ]);
  expect(result.current).toEqual([true, false, false, true]);
});
