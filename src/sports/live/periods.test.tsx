import { renderHook, waitFor } from "@testing-library/react-native";
import { queryClient } from "../../foundation/rest/queryClient";
import { RestQueryClientProvider } from "../../foundation/rest/RestQueryClientProvider";
import type { EventV2 } from "../fantasy/events";
import { anEvent } from "../sportsbook/fixtures";
import type { EventDetails } from "./eventDetails";
import { formatNewestPeriod, formatTime, getSportKey, useLiveGamePeriod } from "./periods";

afterAll(() => queryClient.clear());

const inning = (status: string) => ({ sport_specific: { current_inning: 7, inning_details: { 7: { status } } } });

test.each<[sport: string, details: EventDetails, secondsLeft: string | undefined, label: string | undefined]>([
  ["Basketball", { period_name: "SECOND_PERIOD" }, "754", "2nd, 12:34"],
  ["Basketball", { period_name: "SECOND_PERIOD" }, undefined, "2nd"],
  ["Basketball", { period_name: "HALF_TIME" }, "754", "Halftime"],
  ["Basketball", { period_name: "OVERTIME_3" }, "300", "OT3, 5:00"],
  ["Basketball", { period_name: "OVERTIME" }, "300", undefined],
  ["Basketball", { period_name: "GAME_ABANDONED" }, "0", undefined],
  ["Ice Hockey", { period_name: "OVERTIME" }, "120", "OT, 2:00"],
  ["Ice Hockey", { period_name: "PENALTY_SHOOTOUT" }, "0", "SO"],
  ["American Football", { period_name: "IN_OVERTIME" }, "0", "OT, 0:00"],
  ["American Football", { period_name: "AT_HALF_TIME" }, "780", "Halftime"],
  ["Baseball", { period_name: "FIRST_PERIOD", ...inning("MIDDLE") }, "0", "Middle 7"],
  ["Baseball", inning("RAIN"), undefined, ""],
  ["Soccer", { period_name: "FIRST_PERIOD" }, "60", undefined],
])("%s in %j with %s seconds left: %s", (name, details, remaining_time_in_period, label) => {
  const event_details = { ...details, game_clock: { remaining_time_in_period } };
  const event = { id: "1", sport: { id: "1", name }, event_details };
  expect(formatNewestPeriod(event, { eventDetails: {} })).toBe(label);
});

test("sport keys and clocks", () => {
  expect([{ name: "American Football" }, { name: "Ice Hockey" }, {}, undefined].map(getSportKey)).toEqual([
    "american_football",
    "ice_hockey",
    undefined,
    undefined,
  ]);
  expect([0, 65, 3600].map(formatTime)).toEqual(["0:00", "1:05", "60:00"]);
});

test("a live fantasy event learns its period from its twin in the sportsbook", async () => {
  const fetched = jest.fn(async (_address: string) =>
    Response.json({
      data: anEvent({
        id: "77",
        status: "LIVE",
        sport: { id: "236", name: "Ice Hockey" },
        event_details: { period_name: "THIRD_PERIOD" },
      }),
    }),
  );
  globalThis.fetch = fetched as never;
  const event = {
    __typename: "TeamVersusEvent",
    league: "NHL",
    status: "SCHEDULED",
    dataFeedSourceIds: [
      { source: "BET_GENIUS", id: "5" },
      { source: "PAM", id: "77" },
    ],
  } as EventV2;
  const { result, rerender } = await renderHook(useLiveGamePeriod, {
    initialProps: event,
    wrapper: RestQueryClientProvider,
  });
  expect(fetched).not.toHaveBeenCalled();
  await rerender({ ...event, status: "IN_PROGRESS" });
  await waitFor(() => expect(result.current).toBe("3rd"));
  expect(fetched.mock.calls.map(([address]) => address.split("/").at(-1))).toEqual(["77"]);
});
