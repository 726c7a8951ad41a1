import { useLayoutEffect, useState } from "react";
import { useStickyTabs } from "./useStickyTabs";

/**
 * Returns a `key` for a tab's FlashList. It changes when the list has a new first item, so that the list starts again from there, below
 * a collapsed header. Otherwise the item would be above the screen, because the list keeps in place what is visible.
 */
export function useNewItemKey(
  tabKey: string,
  ids: readonly string[],
  /** Whether users who had scrolled down see the item too, because they have just placed it. */
  isAlwaysShown: boolean,
) {
  const { tabListRefs, headerOffset } = useStickyTabs();
  const [knownIds] = useState(() => new Set(ids));
  const [newItems, setNewItems] = useState(0);
  useLayoutEffect(() => {
    const [firstId] = ids;
    const hasNewItem = firstId !== undefined && !knownIds.has(firstId);
    const offset = tabListRefs.get(tabKey)?.offset.value ?? 0;
    if (hasNewItem && (isAlwaysShown || offset <= headerOffset.value)) setNewItems((count) => count + 1);
    for (const id of ids) knownIds.add(id);
  }, [isAlwaysShown, ids, knownIds, tabKey, tabListRefs, headerOffset]);
  return newItems;
}
