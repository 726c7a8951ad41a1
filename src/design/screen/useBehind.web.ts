import { useLayoutEffect, useRef } from "react";
import { focusAfterRest, rememberPlace } from "../../device/root/keyboard";

/** Nor may the keyboard reach it, whose focus returns to where it was. */
export function useBehind(isBehind: boolean): object {
  const findFocused = useRef<() => Element | null>(null);
  useLayoutEffect(() => {
    if (isBehind) {
      // What else has the focus, such as the tab just pressed, keeps it.
      const focused = document.activeElement?.closest("[inert]") ? document.activeElement : null;
      findFocused.current = focused && rememberPlace(focused);
    } else {
      const focused = findFocused.current?.();
      findFocused.current = null;
      if (!(focused instanceof HTMLElement)) return;
      focused.focus({ preventScroll: true });
      if (focused.matches(":disabled")) focusAfterRest(focused);
    }
  }, [isBehind]);
  return { inert: isBehind };
}
