import { useEffect, useEffectEvent } from "react";

let handlers: (() => void)[] = [];

// Fields keep for themselves that a key goes down, and system alerts that this one comes up.
window.addEventListener("keyup", ({ key }) => key === "Escape" && handlers[0]?.());

/** Hears a browser's Escape key, in the order of `useBackHandler`. */
export function useEscapeKey(close: (() => void) | undefined, level: number) {
  const press = useEffectEvent(() => close?.());
  const isOpen = close !== undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: another level listens anew
  useEffect(() => {
    if (!isOpen) return;
    const handler = () => press();
    handlers = [handler, ...handlers];
    return () => {
      handlers = handlers.filter((other) => other !== handler);
    };
  }, [isOpen, level]);
}
