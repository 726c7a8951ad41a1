/** The back end's time. It runs with the machine's, and can be moved; what lives moves on with each beat. */
let shift = 0;
let isRunning = true;
const followers = new Set<() => void>();

export const clock = {
  now: () => Date.now() + shift,
  move: (ms: number) => {
    shift += ms;
  },
  /** Calls back once a second while progress runs, and for every single step asked for. */
  onBeat: (follower: () => void) => {
    followers.add(follower);
  },
  step: (beats = 1) => {
    for (let beat = 0; beat < beats; beat += 1) for (const follower of followers) follower();
  },
  setRunning: (running: boolean) => {
    isRunning = running;
  },
  isRunning: () => isRunning,
  reset: () => {
    shift = 0;
    isRunning = true;
  },
};

setInterval(() => isRunning && clock.step(), 1000).unref();
