import { clock } from "../../local-backend/core/clock.ts";

/** In milliseconds. */
const REST = 500;
const LONGEST = 10_000;

/** The time of the app and its back end. Where both would only wait, it runs ahead of the machine's. */
export function createTime() {
  let ahead = 0;
  let workedAt = clock.now();
  /** Until when it may run ahead, and who waits for that. */
  let run: { end: number; isRestEnough: boolean; done(): void } | undefined;

  const runUntil = (end: number, isRestEnough: boolean) =>
    new Promise<void>((done) => {
      workedAt = clock.now();
      run = { end, isRestEnough, done };
    });

  return {
    ahead: () => ahead,
    noteWork() {
      workedAt = clock.now();
    },
    isRunningAhead: () => run !== undefined,
    /** Nothing happens for so many milliseconds. */
    skip(wait: number) {
      if (!run) return;
      const end = run.isRestEnough ? Math.min(run.end, workedAt + REST) : run.end;
      const ms = Math.min(wait, end - clock.now());
      if (ms > 0) {
        clock.skip(ms);
        ahead += ms;
      }
      if (ms >= wait) return;
      run.done();
      run = undefined;
    },
    pass: (ms: number) => runUntil(clock.now() + ms, false),
    /** Until the app rests. Where games are live it may never do so, and this ends all the same. */
    settle: () => runUntil(clock.now() + LONGEST, true),
  };
}
