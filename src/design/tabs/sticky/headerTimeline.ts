import type { HeaderTimeline } from "../useStickyTabs";

/** Does nothing on phones, where the header already moves in the same frame as the list. */
export const createHeaderTimeline = (): HeaderTimeline => ({
  addView: () => {},
  setScroller: () => {},
  setDistance: () => {},
});
