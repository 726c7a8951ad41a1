import { createPublisher } from "./publisher.ts";
import { runNowAndOnReset } from "./reset.ts";

/** How far the back end's clock is ahead of the machine's, in ms. */
let offset = 0;
/** How far `move` has moved the clock since the last tick, in ms. */
let movedSinceTick = 0;
/** Whether there is a tick every second. */
let isRunning = true;
const ticks = createPublisher<[seconds: number]>();

/** `leftover` counts the fast-forwarded ms that haven't led to a run yet. */
type RepeatedTask = { interval: number; run: () => void; leftover: number };
const repeatedTasks: RepeatedTask[] = [];

/** The back end's own clock. It ticks every second, and games, lines and bets progress on each tick. */
export const clock = {
  now: () => Date.now() + offset,
  /** Changes the time at once. The next tick makes up for the missed ones. */
  move: (ms: number) => {
    offset += ms;
    movedSinceTick += ms;
  },
  /** Changes the time, and runs everything that would have happened meanwhile: the ticks and the other repeated tasks. */
  fastForward: (ms: number) => {
    offset += ms;
    for (const task of repeatedTasks) {
      task.leftover += ms;
      while (task.leftover >= task.interval) {
        task.run();
        task.leftover -= task.interval;
      }
    }
  },
  /** Runs the task at this interval in ms, even while ticks are paused. */
  repeat: (interval: number, run: () => void) => {
    repeatedTasks.push({ interval, run, leftover: 0 });
    allowExit(setInterval(run, interval));
  },
  /** Resolves once the clock has advanced by this many ms. */
  async waitFor(ms: number) {
    const due = clock.now() + ms;
    while (clock.now() < due) await new Promise((resolve) => setTimeout(resolve, 50));
  },
  /** Calls back on each tick with the seconds since the last one: one, plus those by which the clock was moved. */
  onTick: ticks.subscribe,
  /** Ticks `count` times at once, without changing the time. */
  tick: (count = 1) => {
    for (let number = 0; number < count; number += 1) {
      // Tests may also move the clock back.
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

runNowAndOnReset(() => {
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
