import { useEffect, useEffectEvent } from "react";

let handlers: (() => void)[] = [];

// Not `keydown`: text fields stop its propagation, and a press that closes one of the browser's own dialogs would close
// a sheet too.
window.addEventListener("keyup", ({ key }) => key === "Escape" && handlers[0]?.());

/**
 * Lets a browser's Escape key close an overlay. Of several open ones, it closes the one that was opened last, or whose
 * `level` has changed last.
 */
export function useEscapeKey(close: (() => void) | undefined, level: number) {
  const press = useEffectEvent(() => close?.());
  const isOpen = close !== undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new level subscribes again
  useEffect(() => {
    if (!isOpen) return;
    const handler = () => press();
    handlers = [handler, ...handlers];
    return () => {
      handlers = handlers.filter((other) => other !== handler);
    };
  }, [isOpen, level]);
}
