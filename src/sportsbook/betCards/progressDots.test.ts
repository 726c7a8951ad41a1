import { getProgressDots } from "./progressDots";

test.each<[rule: string, results: (string | undefined)[], has_been_cashed_out: boolean, dots: string[]]>([
  ["a bet with one leg has no dots", ["PENDING"], false, []],
  ["open legs come last", ["PENDING", "WON", "LOST", "PUSHED"], false, ["won", "lost", "voided", "open"]],
  ["a cashed out bet keeps its order", ["PENDING", "WON", "LOST", "PUSHED"], true, ["open", "won", "lost", "voided"]],
  ["a cash-out voids legs without a result", ["WON", undefined], true, ["won", "voided"]],
])("%s", (_, results, has_been_cashed_out, dots) => {
  const events = results.map((result) => ({ selections: [{ result }] }));
  expect(getProgressDots({ events, has_been_cashed_out })).toEqual(dots);
});
