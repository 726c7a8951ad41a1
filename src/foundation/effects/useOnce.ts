import { useEffect, useRef } from "react";

/** Does the work once for as long as the caller lives, also where a development mode mounts everything twice. */
export function useOnce(work: () => void) {
  const isDone = useRef(false);
  useEffect(() => {
    if (isDone.current) return;
    isDone.current = true;
    work();
  }, [work]);
}
