import { getProgressDots } from "./progressDots";

test.each([
  [["PENDING"], false, []],
  [["PENDING", "WON", "LOST", "PUSHED"], false, ["won", "lost", "voided", "open"]],
  [["PENDING", "WON", "LOST", "PUSHED"], true, ["open", "won", "lost", "voided"]],
  [["WON", undefined], true, ["won", "voided"]],
])("the results %j have the right dots (cashed out: %s)", (results, has_been_cashed_out, dots) => {
  const events = results.map((result) => ({ selections: [{ result }] }));
  expect(getProgressDots({ events, has_been_cashed_out })).toEqual(dots);
});
