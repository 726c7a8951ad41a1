import { onlineManager } from "@tanstack/react-query";
import { startTransition, useEffect, useRef, useState } from "react";
import { isWeb } from "../../device/platform/platform";

export const sleep = (milliseconds: number) => new Promise<void>((resolve) => setTimeout(resolve, milliseconds));

/** The longest delay of `runAfterInteractions` in ms. While an endless animation runs, the device may never be idle. */
const MAX_WAIT = 1000;

/** After this number of frames, a browser has usually drawn the result of an interaction. */
const FRAMES_TO_DRAW = 3;

/** Runs low-priority work when the device is idle, or after `maxWait` milliseconds. */
export function whenIdle(work: () => void, maxWait: number) {
  if ("requestIdleCallback" in globalThis) requestIdleCallback(() => work(), { timeout: maxWait });
  else setTimeout(work, maxWait);
}

function runAfterFrames(count: number, work: () => void) {
  if (count === 0) work();
  else requestAnimationFrame(() => runAfterFrames(count - 1, work));
}

/** Runs the work when animations and touches leave time for it. */
export function runAfterInteractions(work: () => void) {
  // Phones wait until they are idle, and browsers for some frames. Tests may have neither function.
  if (!isWeb && "requestIdleCallback" in globalThis) whenIdle(work, MAX_WAIT);
  else if ("requestAnimationFrame" in globalThis) runAfterFrames(FRAMES_TO_DRAW, work);
  else setTimeout(work, 0);
}

/** Returns false for a screen's first paint, so that parts that aren't visible yet can render after it. */
export function useIsPainted() {
  const [isPainted, setIsPainted] = useState(false);
  useEffect(() => runAfterInteractions(() => startTransition(() => setIsPainted(true))), []);
  return isPainted;
}

/** Runs the work once per component, even in React's strict mode, which runs effects twice. */
export function useOnce(work: () => void) {
  const hasRun = useRef(false);
  useEffect(() => {
    if (hasRun.current) return;
    hasRun.current = true;
    work();
  }, [work]);
}

/**
 * Calls the listener when a lost connection is back, and returns an unsubscribe function. Phones always count as online, so the
 * listener is only called in browsers.
 */
export const onReconnect = (listener: () => void) => onlineManager.subscribe((isOnline) => isOnline && listener());

/** Runs the work once, when a lost connection is back. Never runs it if the device is online now. */
export function onceBackOnline(work: () => void) {
  if (onlineManager.isOnline()) return;
  const unsubscribe = onReconnect(() => {
    unsubscribe();
    work();
  });
}
