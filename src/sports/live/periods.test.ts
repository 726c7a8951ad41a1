import type { EventDetails } from "./eventDetails";
import { formatNewestPeriod, formatTime, getSportKey } from "./periods";

const inning = (status: string) => ({ sport_specific: { current_inning: 7, inning_details: { 7: { status } } } });

test.each<[sport: string, details: EventDetails, secondsLeft: string | undefined, label: string | undefined]>([
  ["Basketball", { period_name: "SECOND_PERIOD" }, "754", "2nd, 12:34"],
  ["Basketball", { period_name: "SECOND_PERIOD" }, undefined, "2nd"],
  ["Basketball", { period_name: "HALF_TIME" }, "754", "Halftime"],
  ["Basketball", { period_name: "OVERTIME_3" }, "300", "OT3, 5:00"],
  // Basketball's overtimes always have a number.
  ["Basketball", { period_name: "OVERTIME" }, "300", undefined],
  // This period's text is empty.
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

test("sports have a key for their texts, and times are formatted as minutes and seconds", () => {
  expect([{ name: "American Football" }, { name: "Ice Hockey" }, {}, undefined].map(getSportKey)).toEqual([
    "american_football",
    "ice_hockey",
    undefined,
    undefined,
  ]);
  expect([0, 65, 3600].map(formatTime)).toEqual(["0:00", "1:05", "60:00"]);
});
