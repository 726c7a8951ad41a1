import type { HeaderTimeline } from "./types";

/** A phone moves the header in the same frame as the list anyway. */
export const createHeaderTimeline = (): HeaderTimeline => ({
  addView: () => {},
  setScroller: () => {},
  setReach: () => {},
});
