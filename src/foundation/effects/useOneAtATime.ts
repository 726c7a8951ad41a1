import { useRef, useState } from "react";
import { UserLeftError } from "../stores/userData";

/** Work that a second press doesn't begin again while it goes on. For a user who has left meanwhile nobody goes on. */
export function useOneAtATime<Args extends unknown[]>(work: (...args: Args) => Promise<void>) {
  const [isRunning, setIsRunning] = useState(false);
  // Known at once, also before the next render.
  const isBusy = useRef(false);

  async function run(...args: Args) {
    if (isBusy.current) return;
    isBusy.current = true;
    setIsRunning(true);
    try {
      await work(...args);
    } catch (error) {
      if (!(error instanceof UserLeftError)) throw error;
    } finally {
      isBusy.current = false;
      setIsRunning(false);
    }
  }

  return { isRunning, run: (...args: Args) => void run(...args) };
}
