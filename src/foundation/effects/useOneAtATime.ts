import { useRef, useState } from "react";
import { UserLeftError } from "../stores/userData";

/** Ignores calls while one is running. Stops quietly when the user has signed out. */
export function useOneAtATime<Args extends unknown[]>(action: (...args: Args) => Promise<void>) {
  const [isRunning, setIsRunning] = useState(false);
  // The state changes only with the next render, and a second press may come before it.
  const isBusy = useRef(false);

  async function run(...args: Args) {
    if (isBusy.current) return;
    isBusy.current = true;
    setIsRunning(true);
    try {
      await action(...args);
    } catch (error) {
      if (!(error instanceof UserLeftError)) throw error;
    } finally {
      isBusy.current = false;
      setIsRunning(false);
    }
  }

  return { isRunning, run: (...args: Args) => void run(...args) };
}
