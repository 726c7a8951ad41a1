import { useEffect, useEffectEvent } from "react";

const handlers: (() => boolean)[] = [];

// Fields keep for themselves that a key goes down, and system alerts that this one comes up.
window.addEventListener("keyup", ({ key }) => key === "Escape" && handlers.some((isDone) => isDone()));

/** Hears a browser's Escape key. The latest is asked first, and answers true if it has dealt with the press. */
export function useEscapeKey(press: () => boolean) {
  const isDone = useEffectEvent(press);
  useEffect(() => {
    const handler = () => isDone();
    handlers.unshift(handler);
    return () => void handlers.splice(handlers.indexOf(handler), 1);
  }, []);
}
