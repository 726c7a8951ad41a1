import { useLayoutEffect, useRef } from "react";

/** The keyboard stays in the sheets while they are open, and returns to where it was. */
export function useBehindSheets(isCovered: boolean): object {
  const focused = useRef<Element>(null);
  useLayoutEffect(() => {
    if (isCovered) focused.current = document.activeElement;
    else if (focused.current instanceof HTMLElement) {
      focused.current.focus({ preventScroll: true });
      focused.current = null;
    }
  }, [isCovered]);
  return { inert: isCovered };
}
