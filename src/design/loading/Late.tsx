import { type PropsWithChildren, useEffect, useState } from "react";

const LATE = 500;

/** Shows its children after half a second: what is here sooner needs no word of waiting, which would only flash. */
export function Late({ children }: PropsWithChildren) {
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setIsLate, LATE, true);
    return () => clearTimeout(timer);
  }, []);
  return isLate ? children : null;
}
