import { onReset } from "./onReset.ts";
import { createPublisher } from "./publisher.ts";

/**
 * How far the back end's clock is ahead of the machine's, in ms. Games, lines and bets progress on each of its ticks.
 */
let shift = 0;
let isRunning = true;
/** How far the clock was moved since the last tick, in ms. */
let moved = 0;
const repeatedTasks: { every: number; skipped: number; work: () => void }[] = [];
const ticks = createPublisher<[seconds: number]>();

export const clock = {
  now: () => Date.now() + shift,
  move: (ms: number) => {
    shift += ms;
    moved += ms;
  },
  /** Moves the clock forward at once, and runs the repeated work that would have run in that time. */
  skip: (ms: number) => {
    shift += ms;
    for (const task of repeatedTasks)
      for (task.skipped += ms; task.skipped >= task.every; task.skipped -= task.every) task.work();
  },
  /** Runs the work at this interval in ms, even while progress is paused. */
  repeat: (every: number, work: () => void) => {
    repeatedTasks.push({ every, skipped: 0, work });
    allowExit(setInterval(work, every));
  },
  /** Resolves once the clock has advanced by this many ms. */
  async waitFor(ms: number) {
    const due = clock.now() + ms;
    while (clock.now() < due) await new Promise((resolve) => setTimeout(resolve, 50));
  },
  /**
   * Calls back once a second while progress runs, and for each step requested by `step`. The callback receives the seconds
   * since the last tick: one, plus those by which the clock was moved.
   */
  onTick: ticks.subscribe,
  step: (count = 1) => {
    for (let tick = 0; tick < count; tick += 1) {
      const seconds = 1 + Math.max(0, Math.floor(moved / 1000));
      moved = 0;
      ticks.publish(seconds);
    }
  },
  setRunning: (running: boolean) => {
    isRunning = running;
  },
  isRunning: () => isRunning,
};

onReset(() => {
  shift = 0;
  moved = 0;
  isRunning = true;
});

/** Lets the process exit while the timer runs. In the app's tests, which import this module too, timers are numbers. */
function allowExit(timer: number | { unref: () => unknown }) {
  if (typeof timer === "object") timer.unref();
}

clock.repeat(1000, () => isRunning && clock.step());
