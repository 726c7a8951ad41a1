import { useEffect, useRef } from "react";

/** Runs the work once per component, even in React's strict mode, which runs effects twice. */
export function useOnce(work: () => void) {
  const hasRun = useRef(false);
  useEffect(() => {
    if (hasRun.current) return;
    hasRun.current = true;
    work();
  }, [work]);
}
