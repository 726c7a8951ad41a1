import { useEffect, useEffectEvent } from "react";
import { appState } from "../../device/appState/appState";

/** The time in ms that a user needs at least to read a message. */
const MESSAGE_READING_TIME = 500;

/**
 * Calls `onRead` when the user has read a message: it was in front for half a second while the app was active. `message`
 * identifies the message, and must be undefined while something covers it.
 */
export function useReadReceipt(message: string | undefined, onRead: () => void) {
  const read = useEffectEvent(onRead);
  useEffect(() => {
    if (message === undefined) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const startTimer = () => {
      clearTimeout(timer);
      if (appState.get() === "active") timer = setTimeout(() => read(), MESSAGE_READING_TIME);
    };
    const unsubscribe = appState.onChange(startTimer);
    startTimer();
    return () => {
      unsubscribe();
      clearTimeout(timer);
    };
  }, [message]);
}
