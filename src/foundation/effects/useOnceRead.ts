import { useEffect, useEffectEvent } from "react";
import { appState } from "../../device/appState/appState";

/** In ms. Nobody reads a message faster. */
const READING_TIME = 500;

/**
 * Calls back once the user has read a message: it has stood in front for half a second with the app active. `message` tells
 * it from the next one, and is undefined while something else covers it.
 */
export function useOnceRead(message: string | undefined, onRead: () => void) {
  const read = useEffectEvent(onRead);
  useEffect(() => {
    if (message === undefined) return;
    let reading: ReturnType<typeof setTimeout> | undefined;
    const startReading = () => {
      clearTimeout(reading);
      if (appState.get() === "active") reading = setTimeout(() => read(), READING_TIME);
    };
    const stopListening = appState.onChange(startReading);
    startReading();
    return () => {
      stopListening();
      clearTimeout(reading);
    };
  }, [message]);
}
