import { useEffect, useEffectEvent } from "react";

let handlers: (() => void)[] = [];

// On `keyup`, because fields stop `keydown` events and system dialogs consume the `keyup` of the Escape that closes
// them.
window.addEventListener("keyup", ({ key }) => key === "Escape" && handlers[0]?.());

/** Handles a browser's Escape key, in the same order as `useOverlayBackHandler`. */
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
