import { useState } from "react";

/** Returns the same array as long as it holds the same ids, in any order. */
export function useStableIds(ids: string[]): string[] {
  const [held, setHeld] = useState(ids);
  if (held.length === ids.length && ids.every((id) => held.includes(id))) return held;
  setHeld(ids);
  return ids;
}
