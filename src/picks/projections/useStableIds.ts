import { useState } from "react";

/** Returns the same array as long as it holds the same ids, in any order. */
export function useStableIds(ids: string[]): string[] {
  const [stableIds, setStableIds] = useState(ids);
  if (stableIds.length === ids.length && ids.every((id) => stableIds.includes(id))) return stableIds;
  setStableIds(ids);
  return ids;
}
