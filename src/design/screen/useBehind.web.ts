import { useLayoutEffect, useRef } from "react";
import { focusAfterRest } from "../../device/root/keyboard";

/** Nor may the keyboard reach it, whose focus returns to where it was. */
export function useBehind(isBehind: boolean): object {
  const focused = useRef<Element>(null);
  useLayoutEffect(() => {
    if (isBehind) {
      // What else has the focus, such as the tab just pressed, keeps it.
      focused.current = document.activeElement?.closest("[inert]") ? document.activeElement : null;
    } else if (focused.current instanceof HTMLElement) {
      focused.current.focus({ preventScroll: true });
      if (focused.current.matches(":disabled")) focusAfterRest(focused.current);
      focused.current = null;
    }
  }, [isBehind]);
  return { inert: isBehind };
}
