import { useEffect, useState } from "react";

/** What is typed, as soon as the typing pauses for so many milliseconds. */
export function useSettled(text: string, pause: number) {
  const [settled, setSettled] = useState(text);
  useEffect(() => {
    const timer = setTimeout(setSettled, pause, text);
    return () => clearTimeout(timer);
  }, [text, pause]);
  return settled;
}
