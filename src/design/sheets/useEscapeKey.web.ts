import { useEffect, useEffectEvent } from "react";

let handlers: (() => void)[] = [];

// Text fields stop `keydown` events. And when Escape closes a system dialog, only `keydown` reaches the page.
window.addEventListener("keyup", ({ key }) => key === "Escape" && handlers[0]?.());

/** Handles a browser's Escape key, in the same order as `useOverlayBackHandler`. */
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
