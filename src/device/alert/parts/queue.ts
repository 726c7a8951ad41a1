import { useSyncExternalStore } from "react";
import { noteNewFront } from "../../presses/secondPress";
import type { AlertButton } from "../types";

export type Alert = { title: string; message?: string; buttons: AlertButton[] };

let queue: readonly Alert[] = [];
const listeners = new Set<() => void>();

function change(next: readonly Alert[]) {
  queue = next;
  noteNewFront();
  for (const listener of listeners) listener();
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export const addAlert = (alert: Alert) => change([...queue, alert]);

/** Closes the alert, then does what the button is for. A second press on a closing alert does nothing. */
export function answerAlert(alert: Alert, button?: AlertButton) {
  if (!queue.includes(alert)) return;
  change(queue.filter((other) => other !== alert));
  button?.onPress?.();
}

const first = () => queue[0];

/** The alert to show now; those that came after it wait. */
export const useFirstAlert = () => useSyncExternalStore(subscribe, first, first);
