import { noteScreenChange } from "./screenChanges";
import { endTap, isStrayTap, noteRowRemoval, startTap } from "./strayTaps";

// One clock for all tests: it would otherwise start again before the last change.
beforeAll(() => jest.useFakeTimers());
afterAll(() => jest.useRealTimers());

/** Taps after each of these pauses in ms, and returns for each tap whether it counts. */
function tapAfter(pauses: number[], { x } = { x: 100 }) {
  return pauses.map((pause) => {
    jest.advanceTimersByTime(pause);
    startTap(x, 700);
    const counts = !isStrayTap();
    endTap(x, 700);
    return counts;
  });
}

test("after a screen change, fast taps in the same place don't count until the user pauses", () => {
  expect(tapAfter([1000])).toEqual([true]);
  noteScreenChange();
  expect(tapAfter([300, 300, 300, 300, 300])).toEqual([false, false, false, false, false]);
  expect(tapAfter([700])).toEqual([true]);
});

test("a tap at another position counts, even right after a screen change", () => {
  tapAfter([1000]);
  noteScreenChange();
  expect(tapAfter([300], { x: 200 })).toEqual([true]);
});

test("after a press has removed a row, only fast taps don't count", () => {
  tapAfter([1000]);
  noteRowRemoval();
  expect(tapAfter([200, 200, 350])).toEqual([false, false, true]);
});
