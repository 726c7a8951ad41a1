import { useEffect, useState } from "react";

const PAUSE = 200;

/** What is typed, as soon as the typing pauses. */
export function useSettled(text: string) {
  const [settled, setSettled] = useState(text);
  useEffect(() => {
    const timer = setTimeout(setSettled, PAUSE, text);
    return () => clearTimeout(timer);
  }, [text]);
  return settled;
}
