import { getProgressDots } from "./progressDots";

test.each<[results: (string | undefined)[], has_been_cashed_out: boolean, dots: string[]]>([
  [["PENDING"], false, []],
  [["PENDING", "WON", "LOST", "PUSHED"], false, ["won", "lost", "voided", "open"]],
  [["PENDING", "WON", "LOST", "PUSHED"], true, ["open", "won", "lost", "voided"]],
  [["WON", undefined], true, ["won", "voided"]],
])("the results %j, cashed out: %s, are shown as the dots %j", (results, has_been_cashed_out, dots) => {
  const events = results.map((result) => ({ selections: [{ result }] }));
  expect(getProgressDots({ events, has_been_cashed_out })).toEqual(dots);
});
