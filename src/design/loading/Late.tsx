import { type PropsWithChildren, type ReactNode, useEffect, useState } from "react";

const LATE = 500;

type Props = PropsWithChildren<{ before?: ReactNode }>;

/**
 * Shows its children after half a second: what is here sooner needs no word of waiting, which would only flash. Until then
 * `before` stands there.
 */
export function Late({ before = null, children }: Props) {
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setIsLate, LATE, true);
    return () => clearTimeout(timer);
  }, []);
  return isLate ? children : before;
}
