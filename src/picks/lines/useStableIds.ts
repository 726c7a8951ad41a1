import { useState } from "react";

/** The same list again as long as it holds the same ids, in whatever order. */
export function useStableIds(ids: string[]): string[] {
  const [held, setHeld] = useState(ids);
  if (held.length === ids.length && ids.every((id) => held.includes(id))) return held;
  setHeld(ids);
  return ids;
}
