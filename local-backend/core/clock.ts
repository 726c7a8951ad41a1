import { createNews } from "./news.ts";
import { onReset } from "./onReset.ts";

/** The back end's time. It runs with the machine's, and can be moved; what lives moves on with each beat. */
let shift = 0;
let isRunning = true;
/** How far the clock was moved since the last beat. */
let moved = 0;
const rounds: { every: number; skipped: number; work: () => void }[] = [];
const beats = createNews<[seconds: number]>();

export const clock = {
  now: () => Date.now() + shift,
  move: (ms: number) => {
    shift += ms;
    moved += ms;
  },
  /** Lets so much time pass in no time, and all that happens in it happen. */
  skip: (ms: number) => {
    shift += ms;
    for (const round of rounds)
      for (round.skipped += ms; round.skipped >= round.every; round.skipped -= round.every) round.work();
  },
  /** Does the work every so many milliseconds, also while progress stands still. */
  repeat: (every: number, work: () => void) => {
    rounds.push({ every, skipped: 0, work });
    letGo(setInterval(work, every));
  },
  /** Ends when the clock has gone on by so much. */
  async passes(ms: number) {
    const due = clock.now() + ms;
    while (clock.now() < due) await new Promise((resolve) => setTimeout(resolve, 50));
  },
  /**
   * Calls back once a second while progress runs, and for every single step asked for. It tells the seconds that have
   * gone by: one, and those by which the clock was moved on.
   */
  onBeat: beats.follow,
  step: (count = 1) => {
    for (let beat = 0; beat < count; beat += 1) {
      const seconds = 1 + Math.max(0, Math.floor(moved / 1000));
      moved = 0;
      beats.tell(seconds);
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

/** Lets the process end while the timer runs. The app's tests read this world as well, and know timers as numbers. */
function letGo(timer: number | { unref: () => unknown }) {
  if (typeof timer === "object") timer.unref();
}

clock.repeat(1000, () => isRunning && clock.step());
