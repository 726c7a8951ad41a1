import { useEffect, useEffectEvent } from "react";
import { appState } from "../../device/appState/appState";
import { lastButtonPress } from "../../device/presses/buttonPresses";

/** In ms. Nobody reads a message faster. */
const READING_TIME = 500;

/**
 * Calls back once the user has read what the component shows: it has stood in front for half a second with the app active, or
 * the user has left it by a button. A message that something else covers or removes before that hasn't been read.
 */
export function useOnceRead(isInFront: boolean, onRead: () => void) {
  const read = useEffectEvent(onRead);
  useEffect(() => {
    if (!isInFront) return;
    const shownAt = performance.now();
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
      if (lastButtonPress() > shownAt) read();
    };
  }, [isInFront]);
}
