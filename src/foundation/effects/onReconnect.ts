import { onlineManager } from "@tanstack/react-query";

/** Calls the listener when a lost connection is back. Works only in browsers. Returns an unsubscribe function. */
export const onReconnect = (listener: () => void) => onlineManager.subscribe((isOnline) => isOnline && listener());

/** Runs the work when the connection is back. Does nothing if the device is online. */
export function whenReconnected(work: () => void) {
  if (onlineManager.isOnline()) return;
  const unsubscribe = onReconnect(() => {
    unsubscribe();
    work();
  });
}
