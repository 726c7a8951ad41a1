import { useSyncExternalStore } from "react";
import { noteScreenChange } from "../../presses/screenChanges";
import type { AlertButton } from "../types";

export type Alert = { title: string; message?: string; buttons: AlertButton[] };

let queue: readonly Alert[] = [];
const listeners = new Set<() => void>();

function replaceQueue(next: readonly Alert[]) {
  queue = next;
  noteScreenChange();
  for (const listener of listeners) listener();
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export const addAlert = (alert: Alert) => replaceQueue([...queue, alert]);

/** Closes the alert and runs the button's action. Presses on an alert that is already closing do nothing. */
export function answerAlert(alert: Alert, button: AlertButton) {
  if (!queue.includes(alert)) return;
  replaceQueue(queue.filter((other) => other !== alert));
  button.onPress?.();
}

const getFirst = () => queue[0];

/** Returns the oldest open alert. The others wait until it is closed. */
export const useFirstAlert = () => useSyncExternalStore(subscribe, getFirst, getFirst);
