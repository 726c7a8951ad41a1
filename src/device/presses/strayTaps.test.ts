import { endTap, isStrayTap, noteScreenChange, startTap } from "./strayTaps";

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** Taps after each of these pauses in ms, and returns which taps count. */
function tap(pauses: number[], x = 100) {
  return pauses.map((pause) => {
    jest.advanceTimersByTime(pause);
    startTap(x, 700);
    const counts = !isStrayTap();
    endTap(x, 700);
    return counts;
  });
}

test("a series of fast taps counts once, until the user pauses", () => {
  expect(tap([1000])).toEqual([true]);
  noteScreenChange();
  expect(tap([300, 300, 300, 300, 300])).toEqual([false, false, false, false, false]);
  expect(tap([700])).toEqual([true]);
});

test("a tap at another position counts, even right after a screen change", () => {
  tap([1000]);
  noteScreenChange();
  expect(tap([300], 300)).toEqual([true]);
});
