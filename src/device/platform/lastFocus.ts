/** Matches what the keyboard can press. */
export const focusable = "button:not(:disabled), :is([role=button], [role=radio]):not([aria-disabled=true]), a[href]";

/** Finds the element that had the focus last, or what has replaced it. Returns null if the focus was left on purpose. */
export const lastFocus = { find: (): Element | null => null };

/** Leaves nothing focused, also when elements around the last focused one are moved or removed later. */
export function dropFocus() {
  lastFocus.find = () => null;
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
}
