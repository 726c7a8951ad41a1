import { useRef, useState } from "react";
import { UserLeftError } from "../foundation/stores/userData";
import { useStayWhile } from "./useStayWhile";

/**
 * Work whose end the user must hear of: one at a time, and back buttons wait for it. For a user who has left meanwhile
 * nobody goes on.
 */
export function useUninterrupted<Args extends unknown[]>(work: (...args: Args) => Promise<void>) {
  const [isRunning, setIsRunning] = useState(false);
  // Known at once, so that a second press before the next render does nothing.
  const isBusy = useRef(false);
  useStayWhile(isRunning);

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
