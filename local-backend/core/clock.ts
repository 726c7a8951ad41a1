import { onReset } from "./onReset.ts";
import { createPublisher } from "./publisher.ts";

/** How far the back end's clock is ahead of the machine's, in ms. */
let offset = 0;
/** How far `move` has moved the clock since the last tick, in ms. */
let movedSinceTick = 0;
/** Whether there is a tick every second. */
let isRunning = true;
const ticks = createPublisher<[seconds: number]>();

/** `skipped` counts the ms that `skip` has skipped since it last ran the task. */
type RepeatedTask = { interval: number; run: () => void; skipped: number };
const repeatedTasks: RepeatedTask[] = [];

/** The back end's own clock. Games, lines and bets progress on each of its ticks. */
export const clock = {
  now: () => Date.now() + offset,
  /** Only changes the time. The next tick catches up. */
  move: (ms: number) => {
    offset += ms;
    movedSinceTick += ms;
  },
  /** Changes the time, and runs the repeated tasks that would have run meanwhile. */
  skip: (ms: number) => {
    offset += ms;
    for (const task of repeatedTasks) {
      task.skipped += ms;
      while (task.skipped >= task.interval) {
        task.run();
        task.skipped -= task.interval;
      }
    }
  },
  /** Runs the task at this interval in ms, even while ticks are paused. */
  repeat: (interval: number, run: () => void) => {
    repeatedTasks.push({ interval, run, skipped: 0 });
    allowExit(setInterval(run, interval));
  },
  /** Resolves once the clock has advanced by this many ms. */
  async waitFor(ms: number) {
    const due = clock.now() + ms;
    while (clock.now() < due) await new Promise((resolve) => setTimeout(resolve, 50));
  },
  /** Calls back on each tick with the seconds since the last one: one, plus those by which the clock was moved. */
  onTick: ticks.subscribe,
  /** Ticks `count` times at once. */
  tick: (count = 1) => {
    for (let tick = 0; tick < count; tick += 1) {
      const seconds = 1 + Math.max(0, Math.floor(movedSinceTick / 1000));
      movedSinceTick = 0;
      ticks.publish(seconds);
    }
  },
  /** Starts or pauses the ticks. The time itself always passes. */
  setRunning: (running: boolean) => {
    isRunning = running;
  },
  isRunning: () => isRunning,
};

onReset(() => {
  offset = 0;
  movedSinceTick = 0;
  isRunning = true;
});

/** Lets the process exit while the timer runs. In the app's tests, which import this module too, timers are numbers. */
function allowExit(timer: number | { unref: () => unknown }) {
  if (typeof timer === "object") timer.unref();
}

clock.repeat(1000, () => {
  if (isRunning) clock.tick();
});
