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
const getStored = (id: string) => useEventDetailsCache.getState().eventDetails[id];
const advanceTime = (milliseconds: number) => act(async () => jest.advanceTimersByTime(milliseconds));

/** The store applies updates in batches, at most one in this time, in ms. */
const BATCH_INTERVAL = 500;

/** Adds records to the store. Lets the running batch end first, so that they are applied at once. */
async function addRecords(...records: EventDetails[]) {
  await advanceTime(BATCH_INTERVAL);
  await act(async () => populate(records));
}

beforeAll(() => {
  jest.useFakeTimers();
  registerSports();
});

// Without a number, a stored record counts as 0 and an incoming one as 1.
test.each<[stored: number | undefined, incoming: number | undefined, expected: "stored" | "incoming"]>([
  [5, 5, "stored"],
  [5, 6, "incoming"],
  [3, undefined, "stored"],
  [undefined, undefined, "incoming"],
  [undefined, 0, "stored"],
])("of the sequence numbers %s and %s, the %s record is kept", async (stored, incoming, expected) => {
  const id = `${stored} ${incoming}`;
  await addRecords({ id, sequence_number: stored, period_name: "stored" });
  await addRecords({ id, sequence_number: incoming, period_name: "incoming" });
  expect(getStored(id)?.period_name).toBe(expected);
});

test("a game is over as soon as a placed bet says so, and stays over", async () => {
  const id = "over";
  await addRecords({ id, sequence_number: 7, status: "LIVE", home_score: 62 });
  await addRecords({ id, status: "FINISHED", home_score: 108 });
  await addRecords({ id, sequence_number: 6, status: "LIVE", home_score: 60 });
  expect(getStored(id)).toMatchObject({ status: "FINISHED", home_score: 108 });
});

test("a burst of messages, out of order and duplicated, with a late response in between, updates the store twice", async () => {
  await advanceTime(BATCH_INTERVAL);
  const changed = jest.fn();
  const unsubscribe = useEventDetailsCache.subscribe(changed);
  const sequenceNumbers = [1, 4, 3, 3, 9, 9, 7, 2];
  for (const number of sequenceNumbers) {
    matchUpdates.handle({ id: "burst", change_type: "ScoreboardUpdate", sequence_number: number, home_score: number });
    await advanceTime(10);
  }
  populate([
    { id: "burst", sequence_number: 5, home_score: 5 },
    { id: "read", home_score: 1 },
  ]);
  await advanceTime(BATCH_INTERVAL - 10 * sequenceNumbers.length); // the rest of the batch's time
  expect(changed).toHaveBeenCalledTimes(2);
  expect(getStored("burst")?.home_score).toBe(9);
  expect(getStored("read")?.home_score).toBe(1);

  // Neither an empty response nor a record with the stored number updates the store.
  populate([]);
  await addRecords({ id: "burst", sequence_number: 9, home_score: 0 });
  expect(changed).toHaveBeenCalledTimes(2);
  unsubscribe();
});

test("a message without scores is ignored, and a response without scores keeps the stored ones", async () => {
  const score = { id: "priced", sequence_number: 1, home_score: 7, change_type: "ScoreboardUpdate" };
  await addRecords(score);
  const pricesUpdate = { id: "priced", sequence_number: 2, status: "LIVE", change_type: "SgpUpdate" };
  matchUpdates.handle(pricesUpdate);
  await advanceTime(BATCH_INTERVAL);
  expect(getStored("priced")).toEqual(score);
  await addRecords(pricesUpdate);
  expect(getStored("priced")).toEqual({ ...score, ...pricesUpdate });
});

const inning = { current_inning: 7, inning_details: { 7: { outs: 2 } }, pitch_count: { balls: 1, strikes: 1 } };

test("the event's own details fill in what the live feed lacks", async () => {
  const event = { id: "own", status: "LIVE", event_details: { home_score: 3, sport_specific: inning } };
  await addRecords({ id: "own", status: "live", away_score: 4 });
  const { result } = await renderHook(() => [
    useTeamScore(event, "home"),
    useTeamScore(event, "away"),
    useBaseballPitchCount(event),
    useEventStatus("own"),
    useBulkEventStatus(["own", "unknown"]),
  ]);
  expect(result.current).toEqual([3, 4, { balls: 1, strikes: 1, outs: 2 }, "LIVE", ["LIVE", undefined]]);
});

test.each<[details: EventDetails, winner: string | undefined]>([
  [{ status: "finished", home_score: 14, away_score: 14 }, "draw"],
  [{ status: "FINISHED", home_score: 0, away_score: 2 }, "away"],
  [{ status: "FINISHED", home_score: 2 }, undefined],
  [{ status: "LIVE", home_score: 2, away_score: 0 }, undefined],
])("%j is won by %s", async (details, winner) => {
  const id = JSON.stringify(details);
  await addRecords({ ...details, id });
  expect((await renderHook(() => useEventWinningSide({ id }))).result.current).toBe(winner);
});

test.each<[details: EventDetails | undefined, hasScoreboard: boolean]>([
  [undefined, false],
  [{ period_scores: [{ period_number: "PERIOD_1" }], period_name: "PRE_GAME" }, false],
  [{ period_scores: [{ period_number: "PERIOD_1" }], period_name: "PERIOD_1" }, true],
  [{ sport_specific: inning, period_name: "PRE_GAME" }, true],
])("%j has a scoreboard: %s", async (event_details, hasScoreboard) => {
  const { result } = await renderHook(() => useEventHasScoreboard({ id: "none", event_details }));
  expect(result.current).toBe(hasScoreboard);
});

test("one update reaches all cards that it changes", async () => {
  const events = Array.from({ length: 50 }, (_, index) => ({ id: `card ${index}` }));
  const score = (points: number) => events.map(({ id }) => ({ id, sequence_number: points, home_score: points }));
  await addRecords(...score(1));
  const { result } = await renderHook(() => events.map((event) => useTeamScore(event, "home")));
  await addRecords(...score(2));
  await advanceTime(100);
  expect(new Set(result.current)).toEqual(new Set([2]));
});

test("the common status of several events", async () => {
  await addRecords({ id: "on", status: "live" }, { id: "over", status: "FINISHED" });
  const { result } = await renderHook(() => [
    useIsAllEventsFinished([]),
    useIsAllEventsFinished(["over", "on"]),
    useIsAnyEventLive([]),
    useIsAnyEventLive(["over", "on"]),
  ]);
  expect(result.current).toEqual([true, false, false, true]);
});
