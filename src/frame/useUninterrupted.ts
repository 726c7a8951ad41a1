import { useOneAtATime } from "../foundation/effects/useOneAtATime";
import { useStayWhile } from "./useStayWhile";

/** Work whose end the user must hear of: one at a time, and back buttons wait for it. */
export function useUninterrupted<Args extends unknown[]>(work: (...args: Args) => Promise<void>) {
  const uninterrupted = useOneAtATime(work);
  useStayWhile(uninterrupted.isRunning);
  return uninterrupted;
}
