import { onlineManager } from "@tanstack/react-query";

/** Calls the listener each time a lost connection is back. Only browsers tell of that. Returns an unsubscribe function. */
export const onReconnect = (listener: () => void) => onlineManager.subscribe((isOnline) => isOnline && listener());

/** Runs the work once the connection is back. Does nothing while there is one. */
export function whenReconnected(work: () => void) {
  if (onlineManager.isOnline()) return;
  const stop = onReconnect(() => {
    stop();
    work();
  });
}
