import type { HeaderTimeline } from "../useStickyTabs";

/** Phones move the header in the same frame as the list anyway. */
export const createHeaderTimeline = (): HeaderTimeline => ({
  addView: () => {},
  setScroller: () => {},
  setReach: () => {},
});
