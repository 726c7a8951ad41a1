import { useEffect, useState } from "react";
import { useStickyTabs } from "./useStickyTabs";

/**
 * Scrolls a tab's list to its start when it has a new first item, so that users who had scrolled down see what they have just placed. A
 * collapsed header stays collapsed.
 */
export function useScrollToNewItem(tabKey: string, ids: readonly string[], enabled: boolean) {
  const { tabListRefs, headerOffset } = useStickyTabs();
  const [knownIds] = useState(() => new Set(ids));
  useEffect(() => {
    const [firstId] = ids;
    const hasNewItem = firstId !== undefined && !knownIds.has(firstId);
    if (enabled && hasNewItem) tabListRefs.get(tabKey)?.scrollTo(headerOffset.value);
    for (const id of ids) knownIds.add(id);
  }, [enabled, ids, knownIds, tabKey, tabListRefs, headerOffset]);
}
