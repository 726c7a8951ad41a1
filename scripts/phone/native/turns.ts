import type { Events } from "./contract.ts";
import { ask, attempt } from "./outside.ts";

// A turn is one timer, one piece of React's work or one event from outside, and what promises wait for after it.

type Timer = { at: number; every?: number; work: () => void };

export const nextTurn = setTimeout; // the engine's own knows no time
const timers = new Map<number, Timer>();
let lastTimer = 0;

export function startTimer(work: () => void, delay = 0, repeats = false) {
  const wait = Math.max(1, Number(delay) || 0);
  timers.set(++lastTimer, { at: Date.now() + wait, every: repeats ? wait : undefined, work });
  return lastTimer;
}
export const stopTimer = (timer: number) => void timers.delete(timer);

function fire([id, timer]: [number, Timer]) {
  if (timer.every) timer.at = Date.now() + timer.every;
  else timers.delete(id);
  attempt(timer.work);
}

export function takeTurns(events: Events) {
  nextTurn(() => takeTurn(events));
}

function takeTurn(events: Events) {
  takeTurns(events);
  const [next] = [...timers].sort(([, a], [, b]) => a.at - b.at);
  const wait = next ? next[1].at - Date.now() : 1000;
  if (next && wait <= 0) return fire(next);
  const [event, ...parameters] = ask("next", wait) ?? [];
  if (event) attempt(() => Reflect.apply(events[event], events, parameters));
}

type Task = { work?: unknown };

/** React's work: what a piece of it gives back is the rest of it. */
function schedule(_priority: number, work: unknown) {
  const task: Task = { work };
  const go = () => {
    if (typeof task.work !== "function") return;
    task.work = task.work(false);
    startTimer(go);
  };
  startTimer(go);
  return task;
}

export const scheduler = {
  unstable_ImmediatePriority: 1,
  unstable_UserBlockingPriority: 2,
  unstable_NormalPriority: 3,
  unstable_LowPriority: 4,
  unstable_IdlePriority: 5,
  unstable_scheduleCallback: schedule,
  unstable_cancelCallback: (task: Task) => void delete task.work,
  unstable_getCurrentPriorityLevel: () => 3,
  unstable_shouldYield: () => false,
  unstable_requestPaint() {},
  unstable_now: Date.now,
};

export const timing = {
  setTimeout: (work: (...parameters: unknown[]) => void, delay?: number, ...parameters: unknown[]) =>
    startTimer(() => work(...parameters), delay),
  setInterval: (work: (...parameters: unknown[]) => void, delay?: number, ...parameters: unknown[]) =>
    startTimer(() => work(...parameters), delay, true),
  requestAnimationFrame: (work: (now: number) => void) => startTimer(() => work(performance.now()), 16),
  clearTimeout: stopTimer,
  clearInterval: stopTimer,
  cancelAnimationFrame: stopTimer,
};
