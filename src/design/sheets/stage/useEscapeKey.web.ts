import { useEffect, useEffectEvent } from "react";

/** Hears a browser's Escape key. A handler that answers true has dealt with the press. */
export function useEscapeKey(press: () => boolean) {
  const isDone = useEffectEvent(press);
  useEffect(() => {
    const listen = (event: KeyboardEvent) => {
      if (event.key === "Escape" && isDone()) event.stopImmediatePropagation();
    };
    window.addEventListener("keydown", listen);
    return () => window.removeEventListener("keydown", listen);
  }, []);
}
